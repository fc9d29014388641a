namespace Vuro.ToolKit.Scenario.Utils;

/// <summary>The older stored form of a script, so that data written in it still loads.</summary>
public sealed class TextWithFieldsOld
{
    public sealed class CurveContainer
    {
        public Curve curve = new();
    }

    public string?[] Lines = [];
    public EngineObject?[] Objects = [];
    public CurveContainer[] Curves = [];
    public Color[] Colors = [];
    public bool[] Toggles = [];
    public float[] Percentages = [];
}
