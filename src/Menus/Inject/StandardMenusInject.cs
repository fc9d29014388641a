using Vuro.ToolKit.StandardMenus.ContactUs.Menu;
using Vuro.ToolKit.StandardMenus.ContactUs.Services;
using Vuro.ToolKit.StandardMenus.ParentalGate.Service;
using Vuro.ToolKit.StandardMenus.RateApp;
using Vuro.ToolKit.StandardMenus.RateApp.Menu;
using Vuro.ToolKit.StandardMenus.Share.Menu;

namespace Vuro.ToolKit.StandardMenus.Inject;

/// <summary>Binds the standard menus and what makes them. Their templates are read when the first one is asked for.</summary>
public sealed class StandardMenusInject(ServiceContainer container)
{
    public ServiceContainer Container => container;

    /// <summary>What a game needs that asks for ratings itself and has its own way out.</summary>
    public StandardMenusInject BindGameMenus() => BindParentalGate().BindContactUsMenu().BindShareMenu().BindRateAppMenu();

    public StandardMenusInject UseMeshUI()
    {
        container.Bind<IUIContainer>().To<MeshUIContainer>();
        container.Bind<IUILoader>().To<UILoader>();
        container.Bind<StandardMenusManifest>().ToFactory(static _ => StandardMenusManifest.LoadMeshUI());
        return this;
    }

    /// <summary>One gate, whichever way it is asked for: its settings hold for all.</summary>
    public StandardMenusInject BindParentalGate()
    {
        container.Bind<IParentalGateUILoader>().To<ParentalGateUILoader>();
        container.BindInterfaces<ParentalGateMenu>();
        return this;
    }

    public StandardMenusInject BindContactUsMenu()
    {
        container.Bind<ISupportEngine>().To<SupportEngineImpl>();
        container.Bind<IContactUsMenu>().To<ContactUsMenu>();
        return this;
    }

    public StandardMenusInject BindShareMenu()
    {
        container.Bind<IShareMenu>().To<ShareMenu>();
        return this;
    }

    public StandardMenusInject BindRateAppMenu()
    {
        container.Bind<IReviewSettings>().To<ReviewSettingsImpl>();
        container.Bind<RateAppSettings>();
        container.Bind<IRateAppMenu>().To<RateAppMenu>();
        container.Bind<IRatingQuestion>().To<StandardRateAppLogic>();
        return this;
    }
}

public static class StandardMenusInjectExtension
{
    public static StandardMenusInject DiStandardMenus(this ServiceContainer container) => new(container);
}
