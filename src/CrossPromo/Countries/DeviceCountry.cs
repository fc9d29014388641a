using System.Globalization;

namespace Vuro.ToolKit.CrossPromotion.Service.Internals;

/// <summary>The country that the system's language settings name. Nothing is asked of the network.</summary>
public sealed class DeviceCountry : ICountryAnalyzer
{
    public QuentaAppCountryCode UserCountry { get; } = Find(Host.Device.Culture);

    private static QuentaAppCountryCode Find(CultureInfo culture) =>
        !culture.IsNeutralCulture && culture.Name != "" && Enum.TryParse<QuentaAppCountryCode>(new RegionInfo(culture.Name).TwoLetterISORegionName, out var code)
            ? code : QuentaAppCountryCode.UN;
}
