using System.Reflection;

namespace Vuro.ToolKit.Scenario.Commands;

using Vuro.ToolKit.Scenario.Stage;

/// <summary>
/// Calls a method of that name on every component of the targets. Scripts may come from elsewhere, so only methods marked
/// with <see cref="ScriptMessageAttribute"/> hear them.
/// </summary>
[Stage("send", Usage = "METHOD [VALUE] ◆")]
public sealed class StageSend : Stage
{
    public static Stage Create(Stage? parent, ScenarioEntry? source) => new StageSend().Setup(parent, source);

    public override void Init(string commandName, string[] args)
    {
        IsFinished = true;
        if (args.Length == 0) return;
        foreach (var target in GatherObjects<SceneObject>())
            foreach (var component in target.Components)
                if (FindMethod(component.GetType(), args[0]) is { } method)
                    Guard.Run(component, c => method.Invoke(c, BindingFlags.DoNotWrapExceptions, null, method.GetParameters().Length == 0 ? null : [ArgAt(args, 1)], null));
    }

    private static MethodInfo? FindMethod(Type type, string name)
    {
        // A type does not list the private methods of its bases.
        for (var t = type; t != typeof(Component) && t != null; t = t.BaseType)
            if (t.GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
                    .FirstOrDefault(m => m.Name == name && m.IsDefined(typeof(ScriptMessageAttribute))) is { } method)
                return method;
        return null;
    }
}
