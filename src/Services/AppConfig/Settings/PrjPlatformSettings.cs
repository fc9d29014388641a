using Vuro.ToolKit.Core.Engine.Serialization;

namespace Vuro.ToolKit.AppConfiguration.Settings;

/// <summary>What is settled for one platform.</summary>
public sealed class PrjPlatformSettings
{
    /// <summary>The store that the build is made for; its name is part of the names of settings assets.</summary>
    public QuentaAppStore AppStore = QuentaAppStore.std;

    public PrjPlatformSettings ShallowCopy() => (PrjPlatformSettings)MemberwiseClone();
}

public sealed class PrjPlatformSettingsDictionary : SerializableDictionaryBase<QuentaAppPlatform, PrjPlatformSettings>;

public sealed class BrandSites : SerializableDictionaryBase<QuentaAppBrand, string>;
