using System.Collections;
using Vuro.ToolKit.StandardMenus.RateApp.Menu;

namespace Vuro.ToolKit.StandardMenus.RateApp;

/// <summary>Asks for some stars. A mark stands at the chosen one.</summary>
public abstract class RateAppStarsUIView : RateAppUIView
{
    public List<ButtonStarModel> rateButtons = [];

    /// <summary>Beside what the mark stands for each number, if not at the star itself.</summary>
    public List<ButtonStarModel> markButtons = [];

    /// <summary>The mark. Unseen until a star is chosen.</summary>
    public SceneObject checkButton = null!;

    /// <summary>Raised with the new one whenever a star is chosen.</summary>
    public event Action<int>? StarChosen;

    protected int SelectedStar { get; private set; }

    protected override RateAppEventArgs MakeSuccess() => new() { Stars = SelectedStar, MenuType = MenuType };

    protected override void Start()
    {
        base.Start();
        foreach (var star in rateButtons) star.Button.Touched += _ => Select(star.StarNumber);
    }

    /// <summary>Whether some stars are a success is for others to judge: no message tells of one.</summary>
    protected override void Accept() => Answer(() => Events?.FireSucceed(MakeSuccess()));

    protected virtual void Select(int star)
    {
        SelectedStar = star;
        checkButton.SetActive(true);
        var place = markButtons.Concat(rateButtons).First(s => s.StarNumber == star).Button.Transform.Position;
        checkButton.Transform.Position = checkButton.Transform.Position with { X = place.X };
        StarChosen.Raise(star);
    }
}

public sealed class ButtonStarModel
{
    public ButtonWidget Button = null!;

    /// <summary>How many stars a touch on it gives.</summary>
    public int StarNumber;
}

/// <summary>Takes the stars when they are confirmed.</summary>
public sealed class RateAppStarsWithOkButtonUIView : RateAppStarsUIView
{
    private const int DefaultStar = 5;

    protected override void Start()
    {
        base.Start();
        Select(DefaultStar);
    }
}

/// <summary>Takes the touched star after a moment, in which the user may still change it.</summary>
public sealed class RateAppStarsWithoutOkButtonUIView : RateAppStarsUIView
{
    /// <summary>In seconds.</summary>
    public float delay = 0.5f;

    private Routine? waiting;

    protected override void Select(int star)
    {
        base.Select(star);
        waiting?.Stop();
        waiting = StartRoutine(AcceptSoon());
    }

    private IEnumerator AcceptSoon()
    {
        yield return Wait.RealSeconds(delay);
        Accept();
    }
}
