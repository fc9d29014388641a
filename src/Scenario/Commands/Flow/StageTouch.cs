using System.Numerics;
using Vuro.ToolKit.LegacyInput;

namespace Vuro.ToolKit.Scenario.Commands;

using Vuro.ToolKit.Scenario.Stage;
using Vuro.ToolKit.Scenario.Utils;

/// <summary>
/// Notes in a variable whether a press has just begun on the object of a line, and with "all" on anything below it. A line
/// without a scene object answers to every press. The lines under the command may have variables of their own.
/// </summary>
[Stage("touch", Foldout = true, Usage = "var= all alpha=# cam=")]
public sealed partial class StageTouch : Stage
{
    private readonly List<string> reset = [];

    public static Stage Create(Stage? parent, ScenarioEntry? source) => new StageTouch().Setup(parent, source);

    public override void Init(string commandName, string[] args)
    {
        IsFinished = true;
        var camera = FindCamera(FindArg(args, "cam"));
        var variable = FindArg(args, "var", "touch");
        Note(Source!, args, variable, camera);
        foreach (var line in Source!.Subentries)
        {
            var words = line.Text.Split(LineWords.Delimiters, StringSplitOptions.RemoveEmptyEntries);
            Note(line, words, FindArg(words, "var", variable), camera);
        }
    }

    private Camera? FindCamera(string name) => name == "" ? Camera.Main :
        (GetObjVar(name, ScenarioPlayer.GetObjVar(name, null, addBrackets: true), addBrackets: true) as SceneObject)?.GetComponent<Camera>() ?? Camera.Main;

    private void Note(ScenarioEntry line, string[] args, string variable, Camera? camera)
    {
        if (!reset.Contains(variable))
        {
            reset.Add(variable);
            ScenarioPlayer.SetBoolVar(variable, false, addBrackets: true);
        }
        if (InputMT.GetMouseButtonDown(0) && IsHit(SubstituteObj(line), args, camera))
            ScenarioPlayer.SetBoolVar(variable, true, addBrackets: true);
    }

    private static bool IsHit(EngineObject? target, string[] args, Camera? camera)
    {
        if (target is not SceneObject) return true;
        if (camera == null) return false;
        var (position, alpha, all) = (InputMT.mousePosition.AsVector2(), FindFloatArg(args, "alpha", -1), ArgsContain(args, "all"));
        foreach (var hit in IterateGroup<Transform>(target, useGroup: true))
            if (hit != null && IsHit(hit, alpha, camera.ScreenToRay(position), camera.Far - camera.Near, all)) return true;
        return false;
    }

    private static bool IsHit(Transform target, float alpha, in Ray ray, float distance, bool all)
    {
        if (IsHit(target.Object, alpha, ray, distance)) return true;
        if (!all) return false;
        foreach (var child in target.Children)
            if (IsHit(child, alpha, ray, distance, all)) return true;
        return false;
    }
}
