using Vuro.ToolKit.AppConfiguration.Interfaces;

namespace Vuro.ToolKit.AppConfiguration.Brands;

public sealed class BrandHolder(PrjSettings settings) : IBrandHolder
{
    public QuentaAppBrand Brand => settings.Brand;
}
