namespace Vuro.ToolKit.Preferences.Shared.Inject;

public static class SharedPrefsInjectExtension
{
    public static SharedPrefsInject DiSharePreferences(this ServiceContainer container) => new(container);
}

public sealed class SharedPrefsInject(ServiceContainer container)
{
    public SharedPrefsInject BindSharedPrefs()
    {
        container.Bind<ISharedPrefs>().To<LocalSharedPrefs>();
        return this;
    }
}
