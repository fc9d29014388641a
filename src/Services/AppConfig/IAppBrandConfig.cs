namespace Vuro.ToolKit.AppConfiguration.Interfaces;

/// <summary>What all apps of a brand have in common. Addresses that it does not have are empty.</summary>
public interface IAppBrandConfig
{
    QuentaAppBrand Brand { get; }
    string PrivacyPolicyUrl { get; }
    string TermsOfUseUrl { get; }
    string SupportEmail { get; }
    string HomeUrl { get; }

    /// <summary>Begins the identifiers of the brand's apps.</summary>
    string DefaultBundleIdPrefix { get; }

    string CompanyName { get; }

    /// <summary>The brand's account on the object store.</summary>
    string OvhStorageAccount { get; }
}

/// <summary>Tells the brand of the build.</summary>
public interface IBrandHolder
{
    QuentaAppBrand Brand { get; }
}
