namespace Vuro.Engine;

/// <summary>Draws a sprite: its picture in place of the material's main texture, tinted by a colour of its own.</summary>
public sealed class SpriteRenderer : Renderer
{
    private static Material? plain;

    [Stored] private Sprite? sprite;
    [Stored] private Color color = Color.White;
    [Stored] private bool flipX, flipY;

    public SpriteRenderer() => SharedMaterial = Plain;

    /// <summary>What sprites and pictures are drawn with unless they get a material of their own.</summary>
    internal static Material Plain => Material.Shared(ref plain, "Sprites/Default");

    public Sprite? Sprite { get => sprite is { IsAlive: true } ? sprite : null; set => Change(ref sprite, value); }

    public Color Color { get => color; set => Change(ref color, value); }

    /// <summary>Mirrors the picture from left to right, in its place.</summary>
    public bool FlipX { get => flipX; set => Change(ref flipX, value); }

    /// <summary>Turns the picture upside down, in its place.</summary>
    public bool FlipY { get => flipY; set => Change(ref flipY, value); }

    public override Bounds LocalBounds => Sprite?.Bounds ?? default;

    public override Mesh? DrawnMesh => Sprite?.Mesh;

    public override Matrix4x4 MeshToWorld => flipX || flipY
        ? Matrix4x4.CreateScale(flipX ? -1 : 1, flipY ? -1 : 1, 1, LocalBounds.Center) * base.MeshToWorld
        : base.MeshToWorld;

    internal override Texture? DrawnTexture => Sprite?.Texture;
    internal override Color DrawnColor => color;
}
