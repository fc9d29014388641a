namespace Vuro.ToolKit.SvgComponentsAndCompressor;

/// <summary>Turns a mesh into a picture: two triangles in place of many.</summary>
public static partial class MeshUnParser
{
    private const string ShaderName = "VuroUber/RGBA/T/Blend: Alpha";

    /// <summary>Draws a mesh into a new texture, one pixel for each unit.</summary>
    /// <param name="renderer">Says with which materials.</param>
    /// <param name="quad">Takes the mesh's place.</param>
    /// <param name="angle">Degrees by which the mesh is turned while it is drawn.</param>
    public static Material RenderMeshToTex(Mesh mesh, Renderer? renderer, out Mesh quad, float angle)
    {
        var (sin, cos) = MathF.SinCos(angle * MathF.PI / 180);
        var (min, max) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        foreach (var vertex in mesh.Vertices)
        {
            var turned = RotateV2(vertex.AsVector2(), sin, cos);
            (min, max) = (Vector2.Min(min, turned), Vector2.Max(max, turned));
        }
        if (mesh.Vertices.Length == 0) min = max = default;

        var size = max - min;
        var texture = new RenderTexture(Math.Max((int)size.X, 1), Math.Max((int)size.Y, 1));
        DrawMesh(mesh, renderer, new Rect(min.X, min.Y, MathF.Max(size.X, 1), MathF.Max(size.Y, 1)), texture, angle);
        quad = new Mesh
        {
            Vertices = [Back(min), Back(new Vector2(min.X, max.Y)), Back(max), Back(new Vector2(max.X, min.Y))],
            Uv0 = [Vector2.Zero, Vector2.UnitY, Vector2.One, Vector2.UnitX],
            Triangles = [0, 1, 2, 0, 2, 3],
        };
        return new Material(Shader.Find(ShaderName)) { MainTexture = texture };

        Vector3 Back(Vector2 corner) => new(RotateV2(corner, -sin, cos), 0);
    }

    /// <summary>Draws all of a mesh, turned, into a target that shows a rectangle of the turned mesh.</summary>
    public static void DrawMesh(Mesh mesh, Renderer? renderer, Rect view, RenderTexture target, float angle)
    {
        Graphics.Clear(target, Color.Clear);
        if (renderer == null || renderer.SharedMaterials.Count == 0) return;
        var matrix = Matrix4x4.CreateScale(1, 1, 1 / MathF.Max(mesh.Bounds.Size.Z, 1)) *
            Matrix4x4.CreateRotationZ(angle * MathF.PI / 180) * Matrix4x4.CreateTranslation(0, 0, -mesh.Bounds.Center.Z);
        for (var i = 0; i < mesh.SubMeshCount; i++)
            Graphics.Draw(new DrawCall
            {
                Target = target,
                Material = renderer.SharedMaterials[Math.Min(i, renderer.SharedMaterials.Count - 1)],
                Mesh = mesh,
                SubMesh = i,
                Matrix = matrix,
                View = view,
            });
    }

    /// <summary>Turns a point about the origin.</summary>
    public static Vector2 RotateV2(Vector2 point, float sin, float cos) => new(point.X * cos - point.Y * sin, point.X * sin + point.Y * cos);

    public static Vector3 RotateV3(Vector3 point, float sin, float cos) => new(RotateV2(point.AsVector2(), sin, cos), point.Z);
}
