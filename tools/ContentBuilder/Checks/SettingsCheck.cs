namespace Vuro.ContentBuilder.Checks;

/// <summary>The click of the buttons must be a sound that is there.</summary>
public sealed class SettingsCheck : ContentCheck
{
    public override bool Takes(SourceFile file) => file.Path.StartsWith("Resources/Settings/AppSettings_") && file.Extension == ".json";

    public override void Check(SourceFile file, ContentFiles all)
    {
        if (Parse(file).SelectToken("UI.ClickName") is { } click) DemandSound($"UI/Sounds/{click}", all, LineOf(click));
    }
}
