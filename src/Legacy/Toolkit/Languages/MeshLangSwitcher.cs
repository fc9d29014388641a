using Vuro.ToolKit.AppConfiguration;
using Vuro.ToolKit.AppConfiguration.CommonConfig;

namespace Vuro.ToolKit.Legacy;

/// <summary>Shows the mesh of the current language, and the texture that goes with it.</summary>
public sealed class MeshLangSwitcher : BaseLangSwitcher
{
    /// <summary>An empty one leaves textures, or meshes, as they are.</summary>
    public string rootTextureLocation = "UI/Textures", rootMeshLocation = "UI/Meshes";

    private Renderer? _renderer;
    private AppSettings? appSettings;

    public string suffixTextureUri { get; private set; } = "";
    public string suffixMeshUri { get; private set; } = "";

    public AppSettings ApplicationSettings => appSettings ??= AppSettings.instance;

    protected override void DoInitAwake()
    {
        _renderer = GetComponent<Renderer>();
        suffixMeshUri = $"{rootMeshLocation}/{Object.Name}_";
        suffixTextureUri = $"{rootTextureLocation}/{Object.Name}_";
    }

    protected override void OnChangeLangUI(QuentaAppUILang newLang)
    {
        var name = LanguageAssets.NameOf(newLang);
        if (rootMeshLocation != "" && LanguageAssets.Find<Mesh>(suffixMeshUri, ref name, AppCommonConfig.MeshAssetSuffix, ApplicationSettings) is { } mesh)
            Object.EnsureComponent<MeshFilter>().SharedMesh = mesh;
        if (rootTextureLocation == "") return;
        if (_renderer.IsNotAlive()) _renderer = GetComponent<Renderer>();
        if (_renderer == null) return;
        // None clears the old one: it would not fit the new mesh.
        var texture = LanguageAssets.Find<Texture2D>(suffixTextureUri, ref name, "", ApplicationSettings);
        LanguageAssets.Show(texture, suffixTextureUri + name, _renderer);
    }
}
