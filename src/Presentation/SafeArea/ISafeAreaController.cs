namespace Vuro.Drawing.SafeArea.Controllers;

/// <summary>Tells which part of the screen nothing cuts away.</summary>
public interface ISafeAreaController
{
    bool IsSafeArea { get; }

    /// <summary>Shares of the screen, from the lower left.</summary>
    Rect SafeAreaRect { get; }
}
