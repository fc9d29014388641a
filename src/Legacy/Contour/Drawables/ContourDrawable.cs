namespace Vuro.ToolKit.LegacyDrawing;

/// <summary>One part of a picture that a child paints.</summary>
public sealed partial class ContourDrawable : Behaviour
{
    public ContourDerivativeInfo? deriv_info;
}
