/*
 * Loads the scene settings asset whose name PrjSettings gives for the active platform, without
 * publishing it statically.
 */
using Vuro.ToolKit.AppConfiguration.Utilities;

namespace Vuro.ToolKit.AppConfiguration.Inject.Factories;

public sealed class SceneSettingsFactory(PrjSettings prjSettings)
{
    public SceneSettings Create() =>
        ConfigAssetCreator.CreateFromResources<SceneSettings>(SceneSettings.subPath, prjSettings.GetAssetNameToActivePlatform(SceneSettings.assetName));
}
