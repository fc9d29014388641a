using Vuro.ToolKit.LegacyDrawing;

namespace Workshop;

/// <summary>What was drawn of a part, its paper and its lines: it comes and goes with the part, and lines stay on top of paint.</summary>
public sealed class ContourLayer : Behaviour
{
    public const string Paper = "paper";

    private const int OnTopOfCanvas = ContourDrawable.RenderQueue_Painter + 1;

    public ContourDrawable Part = null!;

    /// <summary>The engine's own guiding lines take its place while the part is painted.</summary>
    public bool GivesWay;

    private Material own = null!;
    private bool isThere;

    protected override void Start() => own = GetComponent<Renderer>()!.Material!;

    protected override void LateUpdate()
    {
        var isLeaving = !Part.DrawingEnabled && Part.FadeDirection < 0;
        isThere = !isLeaving && (isThere || Part.LoadedUserData || Part.FadeAlpha == 1);
        own.Color = Color.White.WithAlpha(GivesWay ? 1 - Part.FadeAlpha : isThere ? 1 : Part.FadeAlpha);
        own.RenderQueue = Part.IsLiving && Object.Name != Paper ? OnTopOfCanvas : VectorPicture.Ink.RenderQueue;
    }
}
