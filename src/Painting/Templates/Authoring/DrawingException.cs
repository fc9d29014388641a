namespace Vuro.ToolKit.Painting.Authoring;

/// <summary>A drawing that no template can be made of. The message names the shape and says what is wrong with it.</summary>
public sealed class DrawingException(string shape, string problem) : Exception($"{shape}: {problem}");
