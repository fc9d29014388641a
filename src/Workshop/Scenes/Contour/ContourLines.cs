using Vuro.ToolKit.LegacyDrawing;

namespace Workshop;

/// <summary>Drawn lines of a part: they come and go with it, and stay on top of its paint.</summary>
public sealed class ContourLines : Behaviour
{
    private const int OnTopOfCanvas = ContourDrawable.RenderQueue_Painter + 1;

    public ContourDrawable Part = null!;
    private Material own = null!;
    private bool isThere;

    protected override void Start() => own = GetComponent<Renderer>()!.Material!;

    protected override void LateUpdate()
    {
        var isLeaving = !Part.DrawingEnabled && Part.FadeDirection < 0;
        isThere = !isLeaving && (isThere || Part.LoadedUserData || Part.FadeAlpha == 1);
        own.Color = Color.White.WithAlpha(isThere ? 1 : Part.FadeAlpha);
        own.RenderQueue = Part.IsLiving ? OnTopOfCanvas : VectorPicture.Ink.RenderQueue;
    }
}
