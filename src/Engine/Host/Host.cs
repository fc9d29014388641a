using System.Net.NetworkInformation;
using System.Reflection;

namespace Vuro.Engine;

/// <summary>What the program's surroundings are to it. Start arguments and tests set these, so that a run can be repeated exactly.</summary>
public static class Host
{
    private static long askedAt = long.MinValue;
    private static bool isReachable;

    static Host() => StaticState.OnReset(Reset);

    /// <summary>The source of all chance that no caller has a generator of its own for.</summary>
    public static Random Random { get; set; } = Random.Shared;

    /// <summary>What the machine says of itself.</summary>
    public static Device Device { get; set; } = new();

    /// <summary>Somebody waits for the program's answers. Nobody does under test, where a busy machine may take long.</summary>
    public static bool MustAnswer { get; set; } = true;

    /// <summary>Debug builds log everything and show the developer tools.</summary>
    public static bool IsDebugBuild { get; set; } = IsCompiledForDebugging;

    /// <summary>The version of the installed program.</summary>
    public static string Version { get; set; } = InstalledVersion;

    /// <summary>Hands an address to the desktop, if it is one to hand out; tests put a recorder here.</summary>
    public static Action<string> OpenAddress { get; set; } = AddressOpener.Open;

    /// <summary>A fixed answer to <see cref="IsNetworkReachable"/>; null asks the system.</summary>
    public static bool? ReportedReachability { get; set; }

    /// <summary>True while some network is there. Cheap enough to ask in every frame.</summary>
    public static bool IsNetworkReachable
    {
        get
        {
            if (ReportedReachability is { } reported) return reported;
            var now = Environment.TickCount64;
            if (now - 2000 > askedAt)
            {
                isReachable = NetworkInterface.GetIsNetworkAvailable();
                askedAt = now;
            }
            return isReachable;
        }
    }

#if DEBUG
    private const bool IsCompiledForDebugging = true;
#else
    private const bool IsCompiledForDebugging = false;
#endif

    private static string InstalledVersion => Assembly.GetEntryAssembly()?.GetName().Version?.ToString(3) ?? "1.0.0";

    private static void Reset()
    {
        Random = Random.Shared;
        Device = new Device();
        IsDebugBuild = IsCompiledForDebugging;
        Version = InstalledVersion;
        OpenAddress = AddressOpener.Open;
        ReportedReachability = null;
    }
}
