using Vuro.ToolKit.Core.Engine.Serialization;

namespace Vuro.ToolKit.AppConfiguration.Settings;

public sealed class BrandSites : SerializableDictionaryBase<QuentaAppBrand, string>;
