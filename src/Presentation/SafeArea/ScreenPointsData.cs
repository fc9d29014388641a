namespace Vuro.Drawing.SafeArea;

/// <summary>One number for each side of the screen, as a share of its width or height.</summary>
public record struct ScreenPointsData(float Left, float Top, float Right, float Bottom);
