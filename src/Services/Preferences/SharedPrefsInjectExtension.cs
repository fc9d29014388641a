namespace Vuro.ToolKit.Preferences.Shared.Inject;

public static class SharedPrefsInjectExtension
{
    public static SharedPrefsInject DiSharePreferences(this ServiceContainer container) => new(container);
}
