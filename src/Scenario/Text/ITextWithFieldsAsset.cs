namespace Vuro.ToolKit.Scenario.TextWithFields;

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
