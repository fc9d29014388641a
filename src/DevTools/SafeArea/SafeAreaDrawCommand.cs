namespace Vuro.Drawing.SafeArea.Debugging;

/// <summary>Shows the safe area, or takes it away again.</summary>
[ConsoleCommand("Tools/Draw Safe Area")]
public sealed class SafeAreaDrawCommand : IConsoleCommand
{
    public void Execute()
    {
        if (Scenes.Find(SafeAreaDrawer.ObjectName) is { } shown) EngineObject.Destroy(shown);
        else new SceneObject(SafeAreaDrawer.ObjectName).AddComponent<SafeAreaDrawer>().Initialize(true, true, true);
    }
}
