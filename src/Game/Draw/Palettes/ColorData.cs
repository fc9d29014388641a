namespace Game;

/// <summary>A colour of a palette.</summary>
public struct ColorData(ColorName name, Color engineColor)
{
    public ColorName Name = name;
    public Color EngineColor = engineColor;
}

/// <summary>The colours that have a name to say.</summary>
public enum ColorName { Black, Blue, Brown, Green, Orange, Pink, Red, Violet, White, Yellow }
