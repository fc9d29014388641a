namespace Vuro.ToolKit.AppConfiguration;

/// <summary>The build indices of the app's scenes.</summary>
public sealed class SceneSettings : SettingsAsset
{
    public const string assetName = "SceneSettings";
    public const string subPath = "Settings/";

    [Stored] private int _mainIndex = 1;
    [Stored] private int _bannerIndex = -1;

    public int logoIndex => 0;
    public int mainIndex { get => _mainIndex; set => _mainIndex = value; }
    public int bannerIndex => _bannerIndex;
}
