namespace Vuro.ToolKit.DebugConsole;

/// <summary>A setting in the console's menu, listed like a command. The console keeps it from start to start.</summary>
public interface IConsoleSwitch
{
    bool IsOn { get; set; }
}
