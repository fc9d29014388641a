namespace Vuro.ToolKit.CrossPromotion.Data;

/// <summary>Apps in the order in which they are shown to users of one language.</summary>
public sealed class PriorityListEntry : IStorageHooks
{
    [Stored] private QuentaAppUILang language;
    [Stored] private TagInfo[] tags = [];

    public PriorityListEntry(QuentaAppUILang language, TagInfo[] tags) => (this.language, this.tags) = (language, tags);

    private PriorityListEntry() { }

    public QuentaAppUILang Language => language;

    public TagInfo[] Tags { get => tags; set => tags = value; }

    void IStorageHooks.OnBeforeSerialize() { }

    void IStorageHooks.OnAfterDeserialize() => tags = [.. tags.Where(static t => t != null)];
}
