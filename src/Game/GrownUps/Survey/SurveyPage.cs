using Vuro.ToolKit.StandardMenus;

namespace Game;

/// <summary>One page of the questions to parents. It slides in from a side of the window, and out at the other.</summary>
public abstract partial class SurveyPage : Behaviour
{
    /// <summary>Seconds.</summary>
    public const float SlideMoveTime = 0.6f;

    private const float Width = 1280 * WindowLayout.Pixel;

    public SurveyPageType pageType;

    /// <summary>Pages leave out those that they have no use for.</summary>
    public ButtonWidget? nextButton, prevButton, closeButton;

    /// <summary>The side to which a page leaves: left for the next one, except in languages that are read from the right.</summary>
    public enum MoveDirection { Left = 0, Right = 1 }

    public event Action<SurveyPage>? OnNextMoved, OnPreviousMoved, OnClosePressed;

    /// <summary>What the report of the end says.</summary>
    public string LastSkipAction { get; private set; } = "";

    protected SurveySkipData SkipData { get; private set; } = new();

    /// <summary>Comes once, before any page shows.</summary>
    public virtual void Init(SurveySkipData skipData)
    {
        SkipData = skipData;
        if (nextButton != null) nextButton.Touched += _ => MoveNext();
        if (prevButton != null) prevButton.Touched += _ => MovePrevious();
        if (closeButton == null) return;
        closeButton.Object.SetActive(pageType == SurveyPageType.Start ? skipData.Skip : skipData.CloseSlide);
        closeButton.Touched += _ =>
        {
            LastSkipAction = pageType == SurveyPageType.Start ? "skip" : "close";
            OnClosePressed.Raise(this);
        };
    }

    public void Show() => Object.SetActive(true);

    public void Show(MoveDirection direction)
    {
        Show();
        Transform.LocalPosition = Transform.LocalPosition with { X = -Beyond(direction) };
        Tweens.LocalX(Transform, 0, SlideMoveTime);
    }

    public void Hide(MoveDirection direction) => Tweens.LocalX(Transform, Beyond(direction), SlideMoveTime, Hide);

    protected virtual void Hide() => Object.SetActive(false);

    protected override void Update()
    {
        if (closeButton is { IsAlive: true, Object.IsActive: true } && BackKey.IsFor(Object)) closeButton.TriggerTouch();
    }

    protected void MoveNext()
    {
        LastSkipAction = "arrow";
        OnNextMoved.Raise(this);
        AnalyticsManager.Survey.SlideNumber++;
    }

    private static float Beyond(MoveDirection direction) => direction == MoveDirection.Left != Localisation.IsRightToLeft ? -Width : Width;

    private void MovePrevious()
    {
        OnPreviousMoved.Raise(this);
        AnalyticsManager.Survey.SlideNumber--;
    }
}
