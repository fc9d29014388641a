namespace Vuro.ToolKit.StandardMenus.ParentalGate.UIView;

/// <summary>Pressed by the back key.</summary>
public sealed class ParentalGateEscapeButton : ButtonWidget
{
    protected override void Update()
    {
        if (!Input.WentUp(Key.Escape) || !TouchBarrier.Admits(Object)) return;
        Input.ResetAxes();
        Touch();
    }
}
