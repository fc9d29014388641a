using Vuro.ToolKit.StandardMenus.ParentalGate;
using Vuro.ToolKit.StandardMenus.ParentalGate.Enums;
using Vuro.ToolKit.StandardMenus.ParentalGate.Interfaces;

namespace Game.Tests;

/// <summary>A child that taps and swipes about on the whole screen, eight times a second.</summary>
public sealed class GateHammerTests() : DrawingTest(showsFrames: false)
{
    private const int Children = 6;
    private const float Minutes = 5, Frame = 1 / 24f;

    private static readonly Vector2 Info = new(52, 52);

    [Fact]
    public void Five_minutes_of_tapping_about_hardly_ever_open_the_gate()
    {
        ToolKitInstaller.Start();
        GameScenes.Define();
        Scenes.Load(1);
        Frames(40, 0.05f);
        // Now and then one may guess two numbers.
        Assert.InRange(Enumerable.Range(0, Children).Count(PassesGate), 0, 1);
    }

    private static bool PassesGate(int child)
    {
        var gate = ServiceContainer.Project!.Resolve<IParentalGate>();
        var (chance, isPassed, end) = (new Random(child), false, Time.Now + Minutes * 60);
        while (Time.Now < end && !isPassed)
        {
            var place = FindPlace();
            if (AppState.instance.uiViewMode != 0) TapOrSwipe(place);
            else
            {
                // At home only the info button counts.
                if (Vector2.Distance(place, Info) < 48) gate.Show(new ParentalGateShowArgs(ParentalGateSource.Default, (_, _) => isPassed = true, null));
                Frames(2, Frame);
            }
            Frames(1, Frame);
        }
        return isPassed;

        Vector2 FindPlace() => new(chance.Next(1280), chance.Next(720));

        void TapOrSwipe(Vector2 from)
        {
            var to = chance.Next(5) == 0 ? FindPlace() : from;
            Feed(InputEvent.MouseButton(0, true, OnScreen(from)));
            for (var i = 1; to != from && i <= 8; i++) Feed(InputEvent.MouseMove(OnScreen(Vector2.Lerp(from, to, i / 8f))));
            Feed(InputEvent.MouseButton(0, false, OnScreen(to)));
        }

        static void Feed(InputEvent happened)
        {
            Input.Feed(happened);
            Frames(1, Frame);
        }
    }
}
