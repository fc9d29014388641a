namespace Game;

/// <summary>
/// Lies on a sticker that is carried, and shows a face that is still to come, faintly: whoever puts a bow on a head wants to know
/// where the eyes will be.
/// </summary>
public sealed class StickerFace : Behaviour
{
    private const float Alpha = 0.3f;

    private static readonly PropertyBlock Block = new();

    private SceneObject? shown;

    public void Show(PaintableObject paper)
    {
        if (paper.GetComponentInParent<Figure>() is not { } figure || figure.Transform.FindBelow("face") is not { Object.IsActive: false } face) return;
        // It rides on one of the parts.
        if (FigurePart.Of(paper) is not { } part || !IsBelow(face, part.Transform)) return;
        shown = face.Object.Copy(face.Parent, active: true);
        foreach (var renderer in shown.GetComponentsInChildren<Renderer>())
        {
            renderer.GetPropertyBlock(Block);
            Block.SetColor(ShaderProperty.Color, Color.White.WithAlpha(Alpha));
            renderer.SetPropertyBlock(Block);
        }
    }

    protected override void OnDestroy() => shown.Dispose();

    private static bool IsBelow(Transform target, Transform other)
    {
        for (var t = target.Parent; t != null; t = t.Parent)
            if (t == other) return true;
        return false;
    }
}
