namespace Vuro.ToolKit.AppConfiguration.Brands;

public sealed class ConfigVuro : BaseConfig
{
    public override QuentaAppBrand Brand => QuentaAppBrand.VURO;
    public override string CompanyName => "Vuro";
    public override string DefaultBundleIdPrefix => "com.vuro";
}
