namespace Vuro.Engine;

/// <summary>Draws the mesh of the <see cref="MeshFilter"/> on the same object.</summary>
public sealed class MeshRenderer : Renderer
{
    private MeshFilter? filter;

    public override Bounds LocalBounds => DrawnMesh?.Bounds ?? default;

    public override Mesh? DrawnMesh => Filter?.SharedMesh;

    private MeshFilter? Filter => filter is { IsAlive: true } ? filter : filter = Object.GetComponent<MeshFilter>();

    internal override long LatestChange()
    {
        var latest = base.LatestChange();
        if (Filter is not { } own) return latest;
        return Math.Max(Math.Max(latest, own.Version), own.SharedMesh?.Version ?? 0);
    }
}
