namespace Vuro.Engine;

/// <summary>Lists an <see cref="IConsoleCommand"/> in the menu of the developer console, under a path such as "Tools/Modules".</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class ConsoleCommandAttribute(string path) : Attribute
{
    public string Path { get; } = path;
}
