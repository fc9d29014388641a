namespace Vuro.ToolKit.CrossPromotion.Data;

/// <summary>What is there to show of an app, for programs from a version on.</summary>
public sealed class AppBundleVersionInfo
{
    /// <summary>The oldest version of this program that it is for, "1.2.3".</summary>
    public string appVersion = "";

    public string icoBundleCode = "", bannerBundleCode = "";
    public QuentaAppUILang[] languages = [];
}
