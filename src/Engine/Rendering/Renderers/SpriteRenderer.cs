namespace Vuro.Engine;

/// <summary>Draws a sprite: its picture in place of the material's main texture, tinted by a colour of its own.</summary>
public sealed class SpriteRenderer : Renderer
{
    private static Material? plain;

    [Stored] private Sprite? sprite;
    [Stored] private Color color = Color.White;

    public SpriteRenderer() => SharedMaterial = Plain;

    /// <summary>What sprites are drawn with unless they get a material of their own.</summary>
    private static Material Plain => plain is { IsAlive: true, Shader: not null } ? plain : plain = new Material(Shader.Find("Sprites/Default"));

    public Sprite? Sprite { get => sprite is { IsAlive: true } ? sprite : null; set => Change(ref sprite, value); }

    public Color Color { get => color; set => Change(ref color, value); }

    public override Bounds LocalBounds => Sprite?.Bounds ?? default;

    public override Mesh? DrawnMesh => Sprite?.Mesh;
    internal override Texture? DrawnTexture => Sprite?.Texture;
    internal override Color DrawnColor => color;
}
