using System.Text.RegularExpressions;
using Vuro.ToolKit.LegacyInput;
using Vuro.ToolKit.StandardMenus.ParentalGate.UIView;

namespace Game.Tests;

/// <summary>What only a grown-up does: reading, and going through menus by keys.</summary>
public static partial class GrownUp
{
    private static readonly string[] Digits = ["ZERO", "ONE", "TWO", "THREE", "FOUR", "FIVE", "SIX", "SEVEN", "EIGHT", "NINE"];

    /// <summary>The selected button.</summary>
    public static SceneObject? Selected => Scenes.All<InputMTMenu>().SingleOrDefault(m => m.IsActiveAndEnabled)?.Selected;

    /// <summary>From 0 to 9, as the gate writes them.</summary>
    public static List<string> NumberWords => [.. Digits.Select(d => Localisation.Translate("kwil/PARENTAL_GATE_" + d))];

    /// <summary>The digits for which the gate asks in words.</summary>
    public static string ReadTask(ParentalGateNumbersUIView gate)
    {
        var names = NumberWords;
        return string.Concat(Word().Matches(gate.TaskText.Text).Select(w => names.IndexOf(w.Groups[1].Value)));
    }

    /// <summary>Types digits into the gate that is open, and waits until it has judged them.</summary>
    public static void Tap(ParentalGateNumberPadUIView gate, string digits)
    {
        foreach (var digit in digits) Child.Tap(InWindow(Camera.Main!.WorldToScreen(gate.NumberPad.numericButtons[digit - '0'].button.Transform.Position)));
        Pass(1);
    }

    public static void PassGate()
    {
        var gate = Scenes.All<ParentalGateNumbersUIView>().Single();
        Tap(gate, ReadTask(gate));
    }

    public static void Pass(float seconds)
    {
        for (var i = 0; i < seconds / 0.05f; i++) GameLoop.Frame(0.05f);
    }

    public static void Type(Key key, float wait = 0.6f)
    {
        Input.Feed(InputEvent.Of(key, true));
        Pass(0.1f);
        Input.Feed(InputEvent.Of(key, false));
        Pass(wait);
    }

    /// <summary>Goes with Tab to the button that is meant, and presses it.</summary>
    public static void Choose(Func<SceneObject, bool> isMeant)
    {
        GoTo(isMeant);
        Type(Key.Return);
    }

    public static void GoTo(Func<SceneObject, bool> isMeant)
    {
        var seen = new List<string>();
        while (Selected is not { } selected || !isMeant(selected))
        {
            seen.Add(Selected?.Name ?? "nothing");
            Assert.True(seen.Count < 40, "Tab comes only to " + string.Join(", ", seen.Distinct()));
            Type(Key.Tab, 0.1f);
        }
    }

    public static void Choose(string name) => Choose(b => b.Name == name);

    public static void Choose<T>() where T : Component => Choose(static b => b.GetComponent<T>() != null);

    [GeneratedRegex(">([^<]+)</color>")]
    private static partial Regex Word();
}
