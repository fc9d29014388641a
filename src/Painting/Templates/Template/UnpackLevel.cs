namespace Vuro.ToolKit.Painting;

/// <summary>How far a template's data has been read. Each level includes those before it.</summary>
public enum UnpackLevel
{
    None = 0,

    /// <summary>The rectangle and the save path.</summary>
    Bounds = 1,

    Mesh = 2,

    /// <summary>The distance texture, its range and the colours.</summary>
    Texture = 3,

    /// <summary>The lines.</summary>
    Painting = 4,
}
