using Vuro.ToolKit.AppConfiguration;

namespace Vuro.ToolKit.CrossPromotion.Settings;

/// <summary>Loads the settings of the running platform and store.</summary>
public sealed class PromosettingsFactory(PrjSettings prjSettings)
{
    public PromoSettings Create() => PromoSettings.GetPromoSettings(prjSettings);
}
