namespace Vuro.ToolKit.AppConfiguration.Brands;

public sealed class ConfigVuroOU : BaseConfig
{
    public override QuentaAppBrand Brand => QuentaAppBrand.VUROOU;
    public override string CompanyName => "Vuro OU";
    public override string DefaultBundleIdPrefix => "com.vuroou";
}
