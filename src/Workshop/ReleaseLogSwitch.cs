/*
 * Puts one FilterSwitch around the release filter and hands it to LoggerKernel at each setting;
 * while it is off, it accepts everything.
 */
using Vuro.ToolKit.DebugConsole;
using Vuro.ToolKit.Logging.Core;

namespace Workshop;

/// <summary>Logs only what a build for children would.</summary>
[ConsoleCommand("System/Log as in a release")]
public sealed class ReleaseLogSwitch : IConsoleSwitch
{
    private readonly FilterSwitch filter = new(new ReleaseFilterTest());

    public bool IsOn
    {
        get => filter.IsOn;
        set
        {
            LoggerKernel.RegisterFilters([filter]);
            filter.IsOn = value;
        }
    }
}
