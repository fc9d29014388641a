namespace Vuro.ToolKit.AppConfiguration.ApplicationVersionPlugin;

public static class AppVersionPlugin
{
    /// <summary>The version of the installed app.</summary>
    public static string GetAppVersion() => Host.Version;
}
