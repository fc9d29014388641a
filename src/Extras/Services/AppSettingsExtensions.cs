using Vuro.ToolKit.AppConfiguration.Settings;
using Vuro.ToolKit.Core.Engine.Utilities.Screens;
using Vuro.ToolKit.Extensions.Enums;

namespace Vuro.ToolKit.AppConfiguration;

/// <summary>More of what the running app knows of itself.</summary>
public static class AppSettingsExtensions
{
    extension(AppSettings)
    {
        public static QuentaAppPlatform ActivePlatform => EnumExtensions.Platform;
    }

    extension(UISettings)
    {
        /// <summary>The same for all apps, however many languages one supports.</summary>
        public static int LangCount => 19;
    }

    extension(AppInformation app)
    {
        /// <summary>How the app earns its money, for reports.</summary>
        public string ActiveApplicationType => "freemium";

        public string GetLowerInvariantPrefixBundleId() => app.PrefixBundleId.ToLowerInvariant();
    }

    extension(AppState state)
    {
        /// <summary>0 to 3 for the usual screens from 4:3 to 16:9, and 0 for all others.</summary>
        public int aspectIndex => ScreenUtilities.GetAspectRatioToIndex();
    }
}
