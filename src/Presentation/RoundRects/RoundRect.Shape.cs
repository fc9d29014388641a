using System.Diagnostics.CodeAnalysis;

namespace Vuro.ToolKit.Utilities.Gui.UI;

public sealed partial class RoundRect
{
    private const float SameSize = 9.9999994e-11f;

    private static readonly int[] _tris = [0, 1, 2, 2, 3, 0];
    private static readonly Vector3[] _vpos = new Vector3[6];
    private static readonly Vector2[] _vtex = new Vector2[6];
    private static readonly Color32[] _vcol = new Color32[6];

    /// <summary>As the other form, into a mesh that is made when missing.</summary>
    public static void PopulateMesh([NotNull] ref Mesh? mesh, Vector2 pivot, Vector2 size, Vector2 expand_size, Rect total_rect, Color color)
    {
        if (mesh.IsNotAlive()) mesh = new Mesh { Name = OwnName };
        mesh.HideFlags = hideFlags;
        PopulateMesh(mesh, pivot, size, expand_size, total_rect, color);
    }

    /// <summary>Two triangles around the pivot. The mesh counts as large as <paramref name="total_rect"/>, so that a shadow is drawn as long as it is in sight.</summary>
    /// <param name="expand_size">The size of the triangles where it is not that of the shape.</param>
    public static void PopulateMesh(Mesh mesh, Vector2 pivot, Vector2 size, Vector2 expand_size, Rect total_rect, Color color)
    {
        if (expand_size.Length() <= float.Epsilon) expand_size = size;
        var reach = new Vector2(size.X > 0 ? expand_size.X / size.X : 1, size.Y > 0 ? expand_size.Y / size.Y : 1);
        for (var i = 0; i < 4; i++)
        {
            var corner = new Vector2(i < 2 ? 0 : 1, i is 1 or 2 ? 1 : 0);
            _vpos[i] = new Vector3((corner - pivot) * expand_size, 0);
            _vtex[i] = (corner - new Vector2(0.5f)) * reach;
            _vcol[i] = (Color32)color;
        }
        (_vpos[4], _vpos[5]) = (new Vector3(total_rect.Min, 0), new Vector3(total_rect.Max, 0));
        // Each change would have the shape drawn again.
        if (mesh.Vertices.SequenceEqual(_vpos) && mesh.Uv0.SequenceEqual(_vtex) && mesh.Colors.SequenceEqual(_vcol)) return;
        mesh.Clear();
        mesh.Vertices = _vpos;
        mesh.Uv0 = _vtex;
        mesh.Colors = _vcol;
        mesh.Triangles = _tris;
    }

    /// <summary>Finds the area that the shape and its shadow cover. True when it changed, and the mesh with it.</summary>
    /// <param name="size">With what the displaced outline needs.</param>
    /// <param name="external_shadow">Another object draws the shadow: the material gets none.</param>
    public static bool UpdateRect(Vector2 center, Vector2 size, Material mat, Color color, ref Vector2 expand_size, ref Rect total_rect, bool external_shadow)
    {
        var r = new Rect(center - size / 2, size);
        var shadow = external_shadow ? Color.Clear : mat.GetColor(id_ShadowColor);
        shadow.A *= color.A;
        mat.SetColor(id_ShadowColor, shadow);
        if (shadow.A > 0)
        {
            var place = mat.GetVector(id_ShadowXYSB);
            var shadowSize = size * (1 + place.Z);
            r.Encapsulate(new Rect(center + new Vector2(place.X, place.Y) - shadowSize / 2, shadowSize));
        }
        if (Vector2.DistanceSquared(expand_size, size) < SameSize && total_rect == r) return false;
        (expand_size, total_rect) = (size, r);
        return true;
    }

    /// <summary>Puts a separate shadow behind its owner: same place, turn and size in the world, but as deep as it was.</summary>
    public static void UpdateShadowMatrix(Transform tfm, Transform stfm)
    {
        stfm.Position = new Vector3(tfm.Position.X, tfm.Position.Y, stfm.Position.Z);
        stfm.Rotation = tfm.Rotation;
        var toParent = stfm.Parent?.WorldToLocal ?? Matrix4x4.Identity;
        var turnBack = Quaternion.Conjugate(stfm.LocalRotation);
        // Worked out from the parent, not from the old scale: an owner that grows from nothing would leave that at zero for ever.
        stfm.LocalScale = new Vector3(AlongOwn(Vector3.UnitX).X, AlongOwn(Vector3.UnitY).Y, AlongOwn(Vector3.UnitZ).Z);

        Vector3 AlongOwn(Vector3 axis) => Vector3.Transform(Vector3.TransformNormal(tfm.TransformVector(axis), toParent), turnBack);
    }
}
