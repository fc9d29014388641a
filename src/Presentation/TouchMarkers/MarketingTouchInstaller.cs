namespace Vuro.ToolKit.AssemblyBuilder.MarketingSettings;

/// <summary>Installs the overlay if the settings ask for it.</summary>
public sealed class MarketingTouchInstaller(IMarketingTouchProvider touchProvider, ITouchMarkerSettings settings)
{
    public void InstallTouchEffect()
    {
        if (settings.Mode == TouchMarkerMode.Off) return;
        touchProvider.CreateTouch();
        if (settings.Mode == TouchMarkerMode.TouchAndPencil) touchProvider.EnablePencil();
    }
}
