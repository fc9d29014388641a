namespace Vuro.ToolKit.Scenario.Stage;


/// <summary>The variables of the enclosing macro call or thread, and the lines that set variables.</summary>
public partial class Stage
{
    private const string Operators = "+-*/";

    public string? GetVar(string name, string? fallback = null, bool addBrackets = false) =>
        Substitutes?.GetValueOrDefault(VariableMaps.TextKey(name, addBrackets)) ?? fallback;

    public int GetIntVar(string name, int fallback = 0, bool addBrackets = false) =>
        GetVar(name, null, addBrackets).AsInt() ?? fallback;

    public float GetFloatVar(string name, float fallback = 0, bool addBrackets = false) =>
        GetVar(name, null, addBrackets).AsFloat() ?? fallback;

    public bool GetBoolVar(string name, bool fallback = false, bool addBrackets = false) =>
        GetVar(name, null, addBrackets).AsInt() is { } number ? number != 0 : fallback;

    public EngineObject? GetObjVar(string name, EngineObject? fallback = null, bool addBrackets = false) =>
        ObjSubstitutes != null && ObjSubstitutes.TryGetValue(VariableMaps.ObjectKey(name, addBrackets), out var value) ? value : fallback;

    public void SetVar(string name, string text, bool addBrackets = false) =>
        (Substitutes ??= [])[VariableMaps.TextKey(name, addBrackets)] = text;

    public void SetIntVar(string name, int value, bool addBrackets = false) => SetVar(name, value.AsText(), addBrackets);

    public void SetFloatVar(string name, float value, bool addBrackets = false) => SetVar(name, value.AsText(), addBrackets);

    public void SetBoolVar(string name, bool value, bool addBrackets = false) => SetVar(name, value.AsText(), addBrackets);

    public void SetObjVar(string name, EngineObject? value, bool addBrackets = false) =>
        (ObjSubstitutes ??= [])[VariableMaps.ObjectKey(name, addBrackets)] = value;

    protected void AssignVariable(string text, ScenarioEntry source) => AssignVariable(text, source.ObjectData);

    /// <summary>Carries out "[name] := value" or "{name} := object"; "$" after the name sets it only for this macro call or thread.</summary>
    protected void AssignVariable(string text, EngineObject? target)
    {
        var sign = text.IndexOf(":=", StringComparison.Ordinal);
        var (name, value) = (text[..sign].Trim(), text[(sign + 2)..]);
        var isLocal = name.EndsWith('$');
        if (isLocal) name = name[..^1].Trim();
        if (name == "")
        {
            EngineLog.Error($"\"{text}\" sets a variable without a name.", ScenarioPlayer);
            return;
        }

        if (name.StartsWith('{') && name.EndsWith('}'))
        {
            if (target is SceneObject home && value.Trim() is { Length: > 0 } path) target = Descendant(home, path);
            if (isLocal) SetObjVar(name, target); else ScenarioPlayer.SetObjVar(name, target);
        }
        else
        {
            value = value.StartsWith('=') ? value[1..] : Calculate(value.Trim());
            if (isLocal) SetVar(name, value); else ScenarioPlayer.SetVar(name, value);
        }
    }

    private static SceneObject? Descendant(SceneObject home, string path) =>
        home.Transform.FindPartial($"{(path.StartsWith('/') ? "" : "/")}{path}{(path.EndsWith('/') ? "" : "/")}")?.Object;

    /// <summary>Works strictly from left to right, and an operator holds until the next: "1 + 2 3" is 6. Texts stay texts.</summary>
    private static string Calculate(string value)
    {
        var parts = value.Split(' ');
        var (result, sign, isComputed) = (0.0, "", false);
        for (var i = 0; i < parts.Length; i++)
        {
            if (Operators.Contains(parts[i], StringComparison.Ordinal))
            {
                sign = parts[i];
                continue;
            }
            if (ReadNumber(ref parts[i]) is not { } number) continue;
            result = sign switch
            {
                "+" => result + number,
                "-" => result - number,
                "*" => result * number,
                "/" => result / number,
                _ => number,
            };
            isComputed |= sign.Length == 1;
        }
        return isComputed ? result.ToString("G15", CultureInfo.InvariantCulture) : string.Join(' ', parts);
    }

    /// <summary>Brings a number into its plain form. One that is too large or too small for that, as results may be, stays as it is written.</summary>
    private static double? ReadNumber(ref string text)
    {
        if (text.Contains('.') && ParseFloat(text, out var real)) text = real.AsText();
        else if (ParseInt(text, out var whole)) text = whole.AsText();
        // Some words stand for numbers, too.
        else if (text == "" || !char.IsAsciiDigit(text[^1])) return null;
        return double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) ? number : null;
    }
}
