namespace Vuro.ToolKit.DebugConsole;

/// <summary>What a piece of the console's text is, for its colour.</summary>
public enum Tone { Plain, Dim, Faint, Heading, Value, Good, Warning, Error }
