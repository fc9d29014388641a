namespace Vuro.Engine;

/// <summary>Takes pointers in its whole rectangle without showing anything: room for small fingers around small things.</summary>
public sealed class TouchArea : Graphic
{
    public override Mesh? DrawnMesh => null;

    protected override void Fill(Mesh mesh, Rect rect) { }
}
