namespace Vuro.Engine;

/// <summary>Where the points of a texture lie on a flat mesh that shows it, or a part of it, once and without distortion.</summary>
internal readonly record struct TexturePlane(Vector3 Origin, Vector3 U, Vector3 V)
{
    /// <summary>None for a mesh that bends the picture or reaches beyond it.</summary>
    public static TexturePlane? Of(Mesh mesh)
    {
        var uv = mesh.Uv0;
        var vertices = mesh.Vertices;
        if (uv.Length < 3 || uv.Length != vertices.Length) return null;

        // Three corners as far apart as possible fix the plane.
        var (second, third) = (0, 0);
        for (var i = 1; i < uv.Length; i++)
            if (Vector2.DistanceSquared(uv[i], uv[0]) > Vector2.DistanceSquared(uv[second], uv[0]))
                second = i;
        var a = uv[second] - uv[0];
        for (var i = 1; i < uv.Length; i++)
            if (MathF.Abs(Cross(a, uv[i] - uv[0])) > MathF.Abs(Cross(a, uv[third] - uv[0])))
                third = i;
        var b = uv[third] - uv[0];
        var area = Cross(a, b);
        if (MathF.Abs(area) < 1e-9f) return null;

        var (sideA, sideB) = (vertices[second] - vertices[0], vertices[third] - vertices[0]);
        var u = (sideA * b.Y - sideB * a.Y) / area;
        var v = (sideB * a.X - sideA * b.X) / area;
        var plane = new TexturePlane(vertices[0] - u * uv[0].X - v * uv[0].Y, u, v);
        var tolerance = mesh.Bounds.Size.LengthSquared() * 1e-6f;
        for (var i = 0; i < uv.Length; i++)
            if (uv[i] is not { X: >= 0 and <= 1, Y: >= 0 and <= 1 } || !(Vector3.DistanceSquared(plane.At(uv[i]), vertices[i]) <= tolerance))
                return null;
        return plane;
    }

    /// <summary>The box around a part of the texture.</summary>
    public Bounds BoundsOf(Rect part)
    {
        var bounds = new Bounds(At(part.Min), Vector3.Zero);
        bounds.Encapsulate(At(part.Max));
        bounds.Encapsulate(At(new Vector2(part.XMin, part.YMax)));
        bounds.Encapsulate(At(new Vector2(part.XMax, part.YMin)));
        return bounds;
    }

    private Vector3 At(Vector2 uv) => Origin + U * uv.X + V * uv.Y;

    private static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;
}
