using Vuro.ToolKit.Core.Engine.Serialization;
using Vuro.ToolKit.Extensions.Enums;

namespace Vuro.ToolKit.StandardMenus;

/// <summary>Opens an address that may differ from platform to platform.</summary>
public sealed class UriOpenButton : BaseOpenUrlButton
{
    public SerializableDictionaryBase<QuentaAppPlatform, string> uri = [];

    /// <summary>For platforms without one of their own.</summary>
    public string defaultUri = "";

    public override string GetUri() => uri.GetValueOrDefault(EnumExtensions.Platform, defaultUri);
}
