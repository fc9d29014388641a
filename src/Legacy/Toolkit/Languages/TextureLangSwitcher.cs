using Vuro.ToolKit.AppConfiguration;
using Vuro.ToolKit.Extensions.Enums;

namespace Vuro.ToolKit.Legacy;

/// <summary>Shows the texture of the current language, named after this object: "UI/Textures/Title_de".</summary>
public sealed class TextureLangSwitcher : BaseLangSwitcher
{
    /// <summary>Empty switches nothing.</summary>
    public string rootLocation = "UI/Textures";

    /// <summary>Each platform and store has a folder of its own.</summary>
    public bool splitPlatform;

    private Renderer? _renderer;

    public string suffixTextureUri { get; private set; } = "";

    protected override void DoInitAwake()
    {
        _renderer = GetComponent<Renderer>();
        suffixTextureUri = $"{rootLocation}/{Object.Name}_";
        if (splitPlatform) suffixTextureUri = $"{EnumExtensions.Platform}/{PrjSettings.instance.ActivePlatformSettings.AppStore}/{suffixTextureUri}";
    }

    protected override void OnChangeLangUI(QuentaAppUILang newLang)
    {
        if (rootLocation == "") return;
        var name = LanguageAssets.NameOf(newLang);
        if (LanguageAssets.Find<Texture2D>(suffixTextureUri, ref name, "", AppSettings.instance) is not { } texture) return;
        if (_renderer.IsNotAlive()) _renderer = GetComponent<Renderer>();
        if (_renderer != null) LanguageAssets.Show(texture, suffixTextureUri + name, _renderer);
    }
}
