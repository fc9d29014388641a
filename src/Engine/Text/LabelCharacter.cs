namespace Vuro.Engine;

/// <summary>A character of a label as it stands there, counted from left to right, line by line.</summary>
/// <param name="IsVisible">Spaces are not.</param>
/// <param name="Baseline">The height of the line that it stands on, in the label's own space.</param>
/// <param name="FirstVertex">Four vertices follow from here: bottom left, top left, top right, bottom right.</param>
public readonly record struct LabelCharacter(bool IsVisible, float Baseline, int FirstVertex);
