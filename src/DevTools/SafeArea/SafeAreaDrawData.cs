namespace Vuro.Drawing.SafeArea.Debugging;

/// <summary>What the overlay shows.</summary>
public sealed class SafeAreaDrawData
{
    public bool IsDrawCutouts = true, IsDrawSafeArea = true, IsDrawText = true;
}
