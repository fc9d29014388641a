namespace Vuro.ToolKit.StandardMenus;

/// <summary>Marks a page that has opened behind the gate: whoever has it before them has just shown to be grown up.</summary>
public sealed class GuardedPage : Behaviour
{
    public static bool IsOpen => Scenes.All<GuardedPage>(includeInactive: false).Any();
}
