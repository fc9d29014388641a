using Vuro.ToolKit.AssemblyBuilder.MarketingSettings.Normal.TouchEffect.Scripts;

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

/// <summary>Brings the overlay into the program.</summary>
public interface IMarketingTouchProvider
{
    void CreateTouch();
    void EnablePencil();
}

/// <summary>Makes the overlay from the template "TouchEffect".</summary>
public sealed class DefaultMarketingTouchProvider : IMarketingTouchProvider
{
    public void CreateTouch()
    {
        if (Resources.Load<SceneObject>("TouchEffect") is { } template) template.Copy(active: true);
        else EngineLog.Error("There is no template \"TouchEffect\" for the touch markers.");
        TouchEffect.SetTouch();
    }

    public void EnablePencil() => TouchEffect.TouchAndPencil = true;
}
