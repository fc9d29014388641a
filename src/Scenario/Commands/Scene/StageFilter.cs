/*
 * Changes the settings of each group from arguments of the form name=value and leaves those not
 * named as they were. Init splits at the first "=", so a value may hold more of them, and passes
 * over arguments with nothing before it; Set then picks the setting.
 */
namespace Vuro.ToolKit.Scenario.Commands;

using Vuro.ToolKit.Scenario.Stage;

/// <summary>Says which children the groups on the line's objects stand for.</summary>
[Stage("filter", Usage = "name= tag= layers= children=# inverse=# regex=# path=# ◆")]
public sealed class StageFilter : Stage
{
    public static Stage Create(Stage? parent, ScenarioEntry? source) => new StageFilter().Setup(parent, source);

    public override void Init(string commandName, string[] args)
    {
        IsFinished = true;
        // The groups themselves are wanted here, not the children they stand for.
        foreach (var group in GatherObjects<SceneObjectGroup>(useGroup: false))
            foreach (var argument in args)
                if (argument.IndexOf('=') is > 0 and var sign)
                    Set(group, argument[..sign], argument[(sign + 1)..]);
    }

    private void Set(SceneObjectGroup group, string name, string value)
    {
        // Text that is not a number counts as 0 and so means off.
        var isOn = ParseIntDefault(value, 0) != 0;
        switch (name)
        {
            case "name": group.FilterName = value; break;
            case "tag": group.FilterTag = value; break;
            case "layers": group.FilterLayers = MaskOf(value.Split('+')); break;
            case "children": group.FilterChildren = isOn; break;
            case "inverse": group.FilterInverse = isOn; break;
            case "regex": group.FilterRegex = isOn; break;
            case "path": group.FilterPath = isOn; break;
        }
    }

    /// <summary>
    /// Sets one bit per layer: layers 3 and 5 give 8 | 32 = 40. An unknown name is logged and adds
    /// nothing.
    /// </summary>
    private int MaskOf(string[] layers)
    {
        var mask = 0;
        foreach (var name in layers)
            if (Layers.Find(name) is { } layer) mask |= 1 << layer;
            else EngineLog.Error($"{Source!.Place}: there is no layer \"{name}\".", ScenarioPlayer);
        return mask;
    }
}
