using Vuro.Painting;

namespace Game;

/// <summary>Two plain buttons that lead from step to step and are only there while they can.</summary>
public sealed class PaintPrevNextController : Behaviour
{
    public UIButton Next = null!, Prev = null!;

    private static PreviousNextPaintController Steps => PreviousNextPaintController.Instance;

    private static bool CanEnd => PaintController.Instance is { IsPainting: true, IsNextPossible: true };

    public void OnPrev() => Steps.TryPaintPrevious();

    public void OnNext()
    {
        if (Steps.CanSwitchNext) Steps.TryPaintNext();
        else if (CanEnd) Steps.EndPainting();
    }

    protected override void Start()
    {
        Next.OnClick.Add(OnNext);
        Prev.OnClick.Add(OnPrev);
    }

    protected override void Update()
    {
        Next.Object.SetActive(Steps.CanSwitchNext || CanEnd);
        Prev.Object.SetActive(Steps.CanSwitchPrevious);
    }
}
