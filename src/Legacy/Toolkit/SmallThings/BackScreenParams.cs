namespace Vuro.ToolKit.Legacy;

/// <summary>What lies between an open view of the old toolkit and the scene behind it.</summary>
public sealed class BackScreenParams
{
    private static readonly Color Shade = new(0, 0, 0, 0.67f);

    public Color color = Shade;

    public void SetDefaultValues() => color = Shade;

    public BackScreenParams ShallowCopy() => (BackScreenParams)MemberwiseClone();
}
