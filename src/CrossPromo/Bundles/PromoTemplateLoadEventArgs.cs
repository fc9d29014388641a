namespace Vuro.ToolKit.CrossPromotion.Data;

/// <summary>The answer to who asked for the template of a bundle.</summary>
/// <param name="completed">False when the download failed but goes on; the template may still come.</param>
/// <param name="template">An object of the asker's own, or none.</param>
public sealed record PromoTemplateLoadEventArgs(string bundleName, bool completed, SceneObject? template = null);
