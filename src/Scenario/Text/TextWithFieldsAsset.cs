namespace Vuro.ToolKit.Scenario.TextWithFields;

/// <summary>The stored form of a script.</summary>
public sealed class TextWithFieldsAsset : SettingsAsset, ITextWithFieldsAsset
{
    /// <summary>How many lines an editor shows.</summary>
    [Stored] public float DisplayedLinesCount { get; set; } = 30;

    /// <summary>One text for each line, without line ends.</summary>
    [Stored] public string?[] Lines { get; set; } = [null];

    /// <summary>Where an editor's caret stands: the line and the element in it.</summary>
    [Stored] public int CaretL { get; set; }
    [Stored] public int CaretE { get; set; }

    /// <summary>What the object fields in the lines refer to, by their number.</summary>
    [Stored] public SerializableObjectArray? Objects { get; set; } = new();
    [Stored] public TextWithFields.CurveContainer[] Curves { get; set; } = [];
    [Stored] public Color[] Colors { get; set; } = [];
    [Stored] public bool[] Toggles { get; set; } = [];
    [Stored] public float[] Percentages { get; set; } = [];

    [Obsolete("use Lines")] public string?[] lines { get => Lines; set => Lines = value; }
    [Obsolete("use Objects")] public SerializableObjectArray? objects { get => Objects; set => Objects = value; }
}

/// <summary>A stored script: its lines and the values of the fields in them.</summary>
public interface ITextWithFieldsAsset
{
    float DisplayedLinesCount { get; set; }
    string?[] Lines { get; set; }
    int CaretL { get; set; }
    int CaretE { get; set; }
    SerializableObjectArray? Objects { get; set; }
    TextWithFields.CurveContainer[] Curves { get; set; }
    Color[] Colors { get; set; }
    bool[] Toggles { get; set; }
    float[] Percentages { get; set; }
}
