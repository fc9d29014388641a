using System.Numerics;
using Vuro.ToolKit.AnimatorsTools.Editor;
using Vuro.ToolKit.Core.Engine.Extensions;
using Vuro.ToolKit.Painting.Topology;

namespace Vuro.ToolKit.AnimatorsTools;

/// <summary>Shows what a mesh holds, and colours it.</summary>
public sealed class Mesh_Debugger : Component
{
    private static readonly ShaderProperty GradientColor = "_GradientColor";

    public Vector2[] uv = [], uv1 = [];
    public Vector3[] vert = [];
    public int[] tria = [];
    public Color32[] colors = [];
    public Matrix4x4[] bp = [];
    public BoneWeight[] bw = [];

    /// <summary>Copies the mesh's data into the fields.</summary>
    public void StartRazbor()
    {
        if ((GetComponent<MeshFilter>()?.SharedMesh ?? Object.GetRendererMesh()) is not { } mesh) return;
        (uv, uv1, vert, tria) = ([.. mesh.Uv0], [.. mesh.Uv1], [.. mesh.Vertices], TopologyVertex.GetSubmeshes(mesh, separateSubmeshes: false)[0]);
        (colors, bp, bw) = ([.. mesh.Colors], [.. mesh.BindPoses], [.. mesh.BoneWeights]);
    }

    /// <summary>Red in the middle, blue outside.</summary>
    public void RadianGradient() => Paint(static (vertex, bounds) =>
        (vertex - bounds.Center).AsVector2().Length() / bounds.Extents.AsVector2().Length());

    /// <summary>Red on the left, blue on the right.</summary>
    public void LineGradient() => Paint(static (vertex, bounds) => (vertex.X - bounds.Min.X) / bounds.Size.X);

    /// <summary>Gives the renderer new materials with only the gradient and the colour of the old ones.</summary>
    public void FixMaterials()
    {
        if (GetComponent<Renderer>() is { } renderer) renderer.SharedMaterials = [.. renderer.SharedMaterials.Select(Renew)];
    }

    /// <summary>Mirrors the skin on x.</summary>
    public void debM()
    {
        if (GetComponent<SkinnedMeshRenderer>()?.SharedMesh is not { } mesh) return;
        Matrix4x4[] poses = [.. mesh.BindPoses];
        for (var i = 0; i < poses.Length; i++) poses[i] = Matrix4x4.CreateScale(-1, 1, 1) * poses[i];
        mesh.BindPoses = poses;
    }

    /// <summary>Writes a matrix to the log.</summary>
    public void debugMatrix(Matrix4x4 m) => LeadFollower.DebugMatrix(m);

    private void Paint(Func<Vector3, Bounds, float> share)
    {
        if (GetComponent<MeshFilter>()?.SharedMesh is not { } mesh) return;
        mesh.RecalculateBounds();
        var colors = new Color32[mesh.Vertices.Length];
        for (var i = 0; i < colors.Length; i++) colors[i] = Color.Lerp(new Color(1, 0, 0), new Color(0, 0, 1), share(mesh.Vertices[i], mesh.Bounds));
        mesh.Colors = colors;
    }

    private static Material? Renew(Material? old)
    {
        if (!old.IsAlive()) return old;
        var material = new Material(old.Shader);
        if (old.HasProperty(GradientColor)) material.SetTexture(GradientColor, old.GetTexture(GradientColor));
        if (old.HasProperty(ShaderProperty.Color)) material.Color = old.Color;
        return material;
    }
}
