using Vuro.ToolKit.Logging.Core;
using Vuro.ToolKit.Logging.Core.Interfaces;

namespace Vuro.ToolKit.Scenario.Commands;

using Vuro.ToolKit.Scenario.Stage;

/// <summary>Writes its words to the log, with the path of the line's object.</summary>
[Stage("print", Usage = "...")]
public sealed class StagePrint : Stage
{
    private static readonly ILog Log = LogFactory.CreateFor<StagePrint>();

    public static Stage Create(Stage? parent, ScenarioEntry? source) => new StagePrint().Setup(parent, source);

    public override void Init(string commandName, string[] args)
    {
        IsFinished = true;
        var text = string.Join(' ', args);
        if (MainObject<EngineObject>() is not { } target) Log.Debug(text);
        else Log.Debug("{0} {1}", text, target is SceneObject scene ? scene.GetFullName() : target.ToString());
    }
}
