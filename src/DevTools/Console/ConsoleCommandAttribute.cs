namespace Vuro.ToolKit.DebugConsole;

/// <summary>Lists a class in the console's menu under a path such as "Tools/Modules Inspector".</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class ConsoleCommandAttribute(string path) : Attribute
{
    public string Path { get; } = path;
}
