namespace Vuro.ToolKit.Scenario;

using Vuro.ToolKit.Scenario.TextWithFields;

/// <summary>The variables and the clock that all players share. Texts go by their name in [], objects by theirs in {}.</summary>
public sealed partial class ScenarioPlayer
{
    private const string TimeKey = "[Time.time]";
    private static readonly Dictionary<string, string> Texts = [];
    private static float clock;
    private static bool isClockWritten = true;

    static ScenarioPlayer()
    {
        ScenarioText.Register();
        StaticState.OnReset(static () =>
        {
            Texts.Clear();
            GlobalObjVars.Clear();
            isClockWritten = true;
            SyncTimeRealtime = false;
            SyncTimeSound = null;
        });
    }

    public static Dictionary<string, string> GlobalVars
    {
        get
        {
            // Most frames run no line and need no text of the time.
            if (!isClockWritten) Texts[TimeKey] = clock.AsText();
            isClockWritten = true;
            return Texts;
        }
    }

    public static Dictionary<string, EngineObject?> GlobalObjVars { get; } = [];

    /// <summary>The clock shows real time instead of game time.</summary>
    public static bool SyncTimeRealtime { get; set; }

    /// <summary>The clock shows how far this source has played; none leaves it to the time.</summary>
    public static AudioSource? SyncTimeSound { get => field is { IsAlive: true } ? field : null; set; }

    /// <summary>The scenario clock, in seconds.</summary>
    public static float SyncTime => SyncTimeSound?.Time ?? (float)(SyncTimeRealtime ? Time.Real : Time.Now);

    /// <summary>Notes the clock's time in "[Time.time]".</summary>
    public static void UpdateTimeVars()
    {
        clock = SyncTime;
        isClockWritten = false;
    }

    public static string? GetVar(string name, string? fallback = null, bool addBrackets = false) =>
        GlobalVars.GetValueOrDefault(VariableMaps.TextKey(name, addBrackets)) ?? fallback;

    public static int GetIntVar(string name, int fallback = 0, bool addBrackets = false) =>
        GetVar(name, null, addBrackets).AsInt() ?? fallback;

    public static float GetFloatVar(string name, float fallback = 0, bool addBrackets = false) =>
        GetVar(name, null, addBrackets).AsFloat() ?? fallback;

    public static bool GetBoolVar(string name, bool fallback = false, bool addBrackets = false) =>
        GetVar(name, null, addBrackets).AsInt() is { } number ? number != 0 : fallback;

    public static EngineObject? GetObjVar(string name, EngineObject? fallback = null, bool addBrackets = false) =>
        GlobalObjVars.TryGetValue(VariableMaps.ObjectKey(name, addBrackets), out var value) ? value : fallback;

    public static void SetVar(string name, string text, bool addBrackets = false) =>
        GlobalVars[VariableMaps.TextKey(name, addBrackets)] = text;

    public static void SetIntVar(string name, int value, bool addBrackets = false) => SetVar(name, value.AsText(), addBrackets);

    public static void SetFloatVar(string name, float value, bool addBrackets = false) => SetVar(name, value.AsText(), addBrackets);

    public static void SetBoolVar(string name, bool value, bool addBrackets = false) => SetVar(name, value.AsText(), addBrackets);

    public static void SetObjVar(string name, EngineObject? value, bool addBrackets = false) =>
        GlobalObjVars[VariableMaps.ObjectKey(name, addBrackets)] = value;

    /// <summary>Lets go of objects that are gone, and of all that hangs on them.</summary>
    private static void ForgetDestroyed()
    {
        VariableMaps.ForgetDestroyed(GlobalObjVars);
        foreach (var macro in StageMacro.Macros.Values) macro.ForgetDestroyed();
    }
}
