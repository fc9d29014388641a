using Vuro.ToolKit.StandardMenus.ContactUs.Menu;
using Vuro.ToolKit.StandardMenus.ParentalGate.Interfaces;
using Vuro.ToolKit.StandardMenus.RateApp;
using Vuro.ToolKit.StandardMenus.RateApp.Menu;
using Vuro.ToolKit.StandardMenus.Share;
using Vuro.ToolKit.StandardMenus.Share.Menu;

namespace Vuro.ToolKit.StandardMenus.Inject;

/// <summary>Lets older code reach the same services as everybody else.</summary>
public sealed class OutdatedSystemInstaller(
    IReviewSettings reviewSettings, IRateAppEngine rateAppEngine, IRateAppLogic rateAppLogic, IRateAppMenu rateAppMenu,
    IParentalGateMenu parentalGateMenu, IContactUsMenu contactUsMenu, IShareMenu shareMenu) : IInitializable
{
    public void Initialize()
    {
        ReviewSettingManager.Initialize(reviewSettings);
        RateAppEngine.Initialize(rateAppEngine);
        RateAppServiceLocator.Configure(contactUsMenu, shareMenu, parentalGateMenu, rateAppMenu, rateAppLogic, ShareEngine.Link);
    }
}
