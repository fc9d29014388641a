namespace Vuro.ToolKit.StandardMenus;

/// <summary>What shows for some of the maker's brands only.</summary>
public sealed class BrandStyle
{
    public List<QuentaAppBrand> Brands = [];
    public List<Transform> Targets = [];
}
