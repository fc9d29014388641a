namespace Vuro.ToolKit.Preferences.Shared.Inject;

public sealed class SharedPrefsInject(ServiceContainer container)
{
    public SharedPrefsInject BindSharedPrefs()
    {
        container.Bind<ISharedPrefs>().To<LocalSharedPrefs>();
        return this;
    }
}
