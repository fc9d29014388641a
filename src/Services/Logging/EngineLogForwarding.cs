using Vuro.ToolKit.Logging.Core.Targets.Extensions;

namespace Vuro.ToolKit.Logging.Core.Targets;

/// <summary>Brings what is written to the engine's log into the kernel.</summary>
public sealed class EngineLogForwarding
{
    private static readonly ILog LogInstance = LogFactory.CreateFor<EngineLogForwarding>();

    public void Forward(EngineLogEntry entry) => LogInstance.LogFormat(entry.Level.ToLogger(), entry.Text, null);
}
