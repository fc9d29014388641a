namespace Vuro.ToolKit.AppConfiguration.Brands;

public sealed class ConfigBrixTessaro : BaseConfig
{
    public override QuentaAppBrand Brand => QuentaAppBrand.BRIXTESSARO;
    public override string CompanyName => "Brix Tessaro";
    public override string DefaultBundleIdPrefix => "com.brixtessaro";
    public override string OvhStorageAccount => "a81c5d0f27e94b36b0d2f4e6978c1a3b";
}
