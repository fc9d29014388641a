using Vuro.ToolKit.Extensions.Enums;

namespace Vuro.ToolKit.Legacy;

/// <summary>A link that may differ from platform to platform.</summary>
public sealed class UriLabel : Behaviour
{
    public sealed class UriLabelSettings
    {
        public string defaultUri = "";

        [Stored] private SerializableDictionaryBase<QuentaAppPlatform, string>? _uri;

        public SerializableDictionaryBase<QuentaAppPlatform, string> uri
        {
            get
            {
                if (_uri is not { Count: > 0 }) _uri = new() { [QuentaAppPlatform.ios] = defaultUri, [QuentaAppPlatform.android] = defaultUri };
                return _uri;
            }
        }
    }

    public UriLabelSettings uriSettings = new();

    public string GetUri()
    {
        uriSettings.uri.TryAdd(EnumExtensions.Platform, uriSettings.defaultUri);
        return uriSettings.uri[EnumExtensions.Platform];
    }
}
