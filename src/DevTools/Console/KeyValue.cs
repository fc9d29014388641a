namespace Vuro.ToolKit.DebugConsole;

/// <summary>A key and its text, which may be empty.</summary>
public sealed record KeyValue(string Key, string Value);
