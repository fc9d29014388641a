using Vuro.ToolKit.AppConfiguration;

namespace Vuro.ToolKit.StandardMenus;

/// <summary>Shows the parts of a menu that belong to the program's brand, and hides those of the others.</summary>
public sealed class BrandStyleSelector : Behaviour
{
    /// <summary>The first one that has the brand counts; without any, everything stays as it is.</summary>
    public List<BrandStyle> BrandStyles = [];

    private PrjSettings prjSettings = null!;

    private void Construct(PrjSettings prjSettings) => this.prjSettings = prjSettings;

    protected override void Start()
    {
        var brand = prjSettings.Brand;
        if (!Enum.IsDefined(brand)) throw new ArgumentOutOfRangeException(nameof(brand), brand, null);
        if (BrandStyles.Find(s => s.Brands.Contains(brand)) is not { } chosen) return;
        foreach (var style in BrandStyles)
            foreach (var target in style.Targets)
                target.Object.SetActive(style == chosen);
    }
}

/// <summary>What shows for some of the maker's brands only.</summary>
public sealed class BrandStyle
{
    public List<QuentaAppBrand> Brands = [];
    public List<Transform> Targets = [];
}
