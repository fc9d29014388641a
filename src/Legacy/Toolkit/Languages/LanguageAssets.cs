using Vuro.ToolKit.AppConfiguration;
using Vuro.ToolKit.AppConfiguration.CommonConfig;

namespace Vuro.ToolKit.Legacy;

/// <summary>Finds the assets of a language: its own, else the one for all languages, else that of the default language.</summary>
internal static class LanguageAssets
{
    public static string NameOf(QuentaAppUILang language) =>
        language == QuentaAppUILang.none ? AppCommonConfig.UniLanguage : language.ToString();

    /// <param name="language">Becomes the one whose asset was found.</param>
    public static T? Find<T>(string prefix, ref string language, string suffix, AppSettings settings) where T : EngineObject
    {
        foreach (var name in (string[])[language, AppCommonConfig.UniLanguage, settings.UI.DefaultLangStr])
        {
            language = name;
            if (Resources.Load<T>(prefix + name + suffix) is { } found) return found;
        }
        return null;
    }

    /// <summary>Shows a texture on the renderer's own material, with the separate alpha that lies beside it.</summary>
    /// <param name="path">Of the texture.</param>
    public static void Show(Texture2D? texture, string path, Renderer renderer)
    {
        if (renderer.Material is not { } material) return;
        material.MainTexture = texture;
        if (AppCommonConfig.AlphaTextureShaderProperties.FirstOrDefault(p => material.HasProperty(p)) is { } property)
            material.SetTexture(property, Resources.Load<Texture2D>(path + AppCommonConfig.AlphaTextureSuffix));
    }
}
