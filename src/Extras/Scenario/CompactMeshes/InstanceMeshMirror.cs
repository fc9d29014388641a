using Vuro.ToolKit.Scenario.Commands;

namespace Vuro.ToolKit.SvgComponentsAndCompressor;

/// <summary>Shows a mesh with left and right exchanged.</summary>
public sealed class InstanceMeshMirror : Component
{
    public Mesh? origMesh;
    [Stored] private Mesh? made;

    protected override void Wake()
    {
        if (GetComponent<MeshFilter>() is { SharedMesh: null }) MirrorMesh();
    }

    // The original takes its mesh along when it goes.
    protected override void OnCopied()
    {
        if (!made.IsAlive()) return;
        made = null;
        MirrorMesh();
    }

    protected override void OnDestroy() => made = made.Dispose();

    [ScriptMessage]
    public void MirrorMesh()
    {
        if (!origMesh.IsAlive() || GetComponent<MeshFilter>() is not { } filter) return;
        made.Dispose();
        filter.SharedMesh = made = MeshUnParser.MirrorMesh(origMesh);
    }

    /// <summary>Moves the mirroring from the object's scale into the mesh, so that it looks the same.</summary>
    [ScriptMessage]
    public void MirrorMeshTransform()
    {
        if (GetComponent<MeshFilter>() is not { } filter) return;
        if (!origMesh.IsAlive()) origMesh = filter.SharedMesh;
        if (!origMesh.IsAlive()) return;
        MirrorMesh();
        Transform.LocalScale *= new Vector3(-1, 1, 1);
    }
}
