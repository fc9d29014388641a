namespace Vuro.ToolKit.StandardMenus;

/// <summary>Applies filters to the label on its object, at the start and whenever the text is laid out anew.</summary>
public sealed class TextPostProcessing : Behaviour
{
    public List<TextFilter?> filters = [];

    private Label? textLabel;
    private bool isApplyingNow;

    public void ApplyFilters()
    {
        // What a filter changes lays the text out once more.
        if (isApplyingNow || textLabel == null) return;
        isApplyingNow = true;
        foreach (var filter in filters)
            if (filter is { IsAlive: true })
                Guard.Run(filter, Apply);
        isApplyingNow = false;
    }

    protected override void OnEnable()
    {
        textLabel = GetComponent<Label>();
        Label.TextChanged += OnTextChanged;
    }

    protected override void OnDisable() => Label.TextChanged -= OnTextChanged;

    protected override void Start() => ApplyFilters();

    private void Apply(TextFilter filter) => filter.Apply(textLabel!);

    private void OnTextChanged(Label label)
    {
        if (label == textLabel) ApplyFilters();
    }
}
