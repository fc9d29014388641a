/*
 * Maps a brand, given directly or read once from a holder at construction, to a new configuration
 * record.
 */
using Vuro.ToolKit.AppConfiguration.Brands;
using Vuro.ToolKit.AppConfiguration.Interfaces;

namespace Vuro.ToolKit.AppConfiguration.Inject.Factories;

/// <summary>Makes the record of a brand.</summary>
public sealed class AppBrandConfigFactory(QuentaAppBrand brand)
{
    public AppBrandConfigFactory(IBrandHolder holder) : this(holder.Brand) { }

    /// <summary>
    /// A new enum value needs a case here, or creating its record throws InvalidOperationException.
    /// </summary>
    public IAppBrandConfig Create() => brand switch
    {
        QuentaAppBrand.VURO => new ConfigVuro(),
        QuentaAppBrand.VUROOXEL => new ConfigVuroOxel(),
        QuentaAppBrand.BRIXTESSARO => new ConfigBrixTessaro(),
        QuentaAppBrand.VUROOU => new ConfigVuroOU(),
        _ => throw new InvalidOperationException("! brand"),
    };
}
