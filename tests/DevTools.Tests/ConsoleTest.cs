using Vuro.Installers;
using Vuro.ToolKit.Core.Configuration.Remote;
using Vuro.ToolKit.DebugConsole;
using Workshop;

namespace Vuro.ToolKit.DevTools.Tests;

/// <summary>The console over the game's own services, driven by its keys.</summary>
public abstract class ConsoleTest : EngineTest
{
    protected DeveloperConsole Console { get; private set; } = null!;

    protected IEnumerable<string> Shown => Console.Found.SelectMany(static f => f.Rows).Select(static r => r.Value == "" ? r.Label : $"{r.Label}={r.Value}");

    protected void StartProgram(string remoteValues = "{}")
    {
        Directory.CreateDirectory(Path.Combine(DataFolder.Path, "remote"));
        File.WriteAllText(Path.Combine(DataFolder.Path, "remote", "firebase.json"), remoteValues);
        ToolKitInstaller.Start(bindFirst: Tools.Bind);
        Console = Tools.FillConsole(ServiceContainer.Project!);
        Console.Toggle();
        FramesUntil(() => ServiceContainer.Project!.Resolve<IRemoteConfiguration>().IsInitialized);
    }

    /// <summary>Looks for a row by its words and presses Enter.</summary>
    protected void Choose(string words)
    {
        while (Console.Prompt.Text != "") Console.Press(ConsoleKey.Backspace);
        Console.Type(words);
        Console.Press(ConsoleKey.Enter);
    }

    protected void Change(string row, string value)
    {
        Choose(row);
        while (Console.Prompt.Text != "") Console.Press(ConsoleKey.Backspace, isControlHeld: true);
        Console.Type(value);
        Console.Press(ConsoleKey.Enter);
    }

    protected void GoBackToMenu()
    {
        while (!Console.IsAtMenu) Console.Press(ConsoleKey.Escape);
    }
}
