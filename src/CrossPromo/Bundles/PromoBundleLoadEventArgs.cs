namespace Vuro.ToolKit.CrossPromotion.Data;

/// <summary>How the download of a bundle went.</summary>
/// <param name="ActualBundleName">The name under which it was found: its own, or one with an older tag of the same app.</param>
/// <param name="Storage">A label of the server; empty for a bundle that was at hand.</param>
/// <param name="Attempt">The number of requests so far.</param>
/// <param name="DownloadSpeed">A range; empty for a bundle that was at hand, and for none.</param>
/// <param name="Error">Empty when all went well.</param>
public sealed record PromoBundleLoadEventArgs(
    string BundleName, string ActualBundleName, string Storage, int Attempt, string DownloadSpeed = "", AssetBundle? Bundle = null, string Error = "");

/// <summary>The answer to who asked for the template of a bundle.</summary>
/// <param name="completed">False when the download failed but goes on; the template may still come.</param>
/// <param name="template">An object of the asker's own, or none.</param>
public sealed record PromoTemplateLoadEventArgs(string bundleName, bool completed, SceneObject? template = null);
