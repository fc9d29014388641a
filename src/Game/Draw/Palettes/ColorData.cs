namespace Game;

/// <summary>A colour of a palette.</summary>
public struct ColorData(ColorName name, Color engineColor)
{
    public ColorName Name = name;
    public Color EngineColor = engineColor;
}
