namespace Vuro.ToolKit.AppConfiguration.Brands;

public sealed class ConfigVuroOxel : BaseConfig
{
    public override QuentaAppBrand Brand => QuentaAppBrand.VUROOXEL;
    public override string CompanyName => "Vuro Oxel";
    public override string DefaultBundleIdPrefix => "com.vurooxel";
}
