namespace Vuro.Engine;

/// <summary>A part of a texture as a flat picture of a given size in the scene.</summary>
public sealed class Sprite : EngineObject
{
    /// <param name="rect">The part, in pixels from the lower left.</param>
    /// <param name="pivot">The point that comes to lie on the object's position, in 0..1 of the part; may lie outside.</param>
    public Sprite(Texture texture, Rect rect, Vector2 pivot, float pixelsPerUnit = 1)
    {
        Texture = texture;
        Name = texture.Name;
        var (left, bottom) = (-pivot.X * rect.Width / pixelsPerUnit, -pivot.Y * rect.Height / pixelsPerUnit);
        var (right, top) = (left + rect.Width / pixelsPerUnit, bottom + rect.Height / pixelsPerUnit);
        var (u0, v0) = (rect.XMin / texture.Width, rect.YMin / texture.Height);
        var (u1, v1) = (rect.XMax / texture.Width, rect.YMax / texture.Height);
        Mesh = new Mesh
        {
            Name = texture.Name,
            Vertices = [new(left, bottom, 0), new(left, top, 0), new(right, top, 0), new(right, bottom, 0)],
            Uv0 = [new(u0, v0), new(u0, v1), new(u1, v1), new(u1, v0)],
            Triangles = [0, 1, 2, 0, 2, 3],
        };
    }

    /// <summary>The whole texture around its centre.</summary>
    public Sprite(Texture texture, float pixelsPerUnit = 1)
        : this(texture, new Rect(0, 0, texture.Width, texture.Height), new Vector2(0.5f), pixelsPerUnit) { }

    public Texture Texture { get; }

    /// <summary>The two triangles that show it, around the pivot.</summary>
    public Mesh Mesh { get; }

    public Bounds Bounds => Mesh.Bounds;

    protected internal override void Release() => Destroy(Mesh);
}
