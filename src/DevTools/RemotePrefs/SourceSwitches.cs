using Vuro.ToolKit.Core.Configuration.Remote;
using Vuro.ToolKit.Preferences.Local;

namespace Vuro.ToolKit.DebugConsole.RemotePrefs;

/// <summary>Which sources of remote values the developer left on; one preference for each.</summary>
public sealed class SourceSwitches : ISourceSwitches
{
    public static string KeyOf(Source source) => source + "_ClientEnabled";

    public bool IsOn(Source source) => LocalPrefs.GetInt(KeyOf(source), 1) == 1;
}
