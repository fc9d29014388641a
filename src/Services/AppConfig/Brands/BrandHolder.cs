using Vuro.ToolKit.AppConfiguration.Interfaces;
using Vuro.ToolKit.Enums;

namespace Vuro.ToolKit.AppConfiguration.Brands;

public sealed class BrandHolder(PrjSettings settings) : IBrandHolder
{
    public QuentaAppBrand Brand => settings.Brand;
}
