namespace Vuro.ToolKit.Core.Engine.Serialization;

/// <summary>A list that travels as a JSON object with the one member "List".</summary>
public sealed class SerializableList<T> : List<T>
{
    public SerializableList() { }

    public SerializableList(IEnumerable<T> items) : base(items) { }

    public string ToJson() => JsonRecords.Write(new InternalList { List = this });

    /// <summary>Takes over the elements in the text; one without an object changes nothing, one that is no JSON throws.</summary>
    public void FromJson(string json)
    {
        if (JsonRecords.Read<InternalList>(json) is not { } read) return;
        Clear();
        AddRange(read.List);
    }

    private sealed class InternalList
    {
        public List<T> List = [];
    }
}
