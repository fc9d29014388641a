namespace Vuro.ToolKit.Core.Engine.Extensions;

/// <summary>One channel of a pixel format: its upper-case letter and its bits, 0 when the format does not tell.</summary>
public readonly record struct Channel(char Letter, int Width);
