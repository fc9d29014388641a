using Vuro.ToolKit.Logging.Core.Filters;
using Vuro.ToolKit.Logging.Core.Targets;

namespace Vuro.ToolKit.Logging.Core.Inject;

/// <summary>Hands all bound targets and filters to the kernel at the start.</summary>
public sealed class StaticSystemInstaller(IReadOnlyList<ILoggerTarget> loggerTargets, IReadOnlyList<ILoggerFilter> loggerFilters) : IInitializable
{
    public void Initialize()
    {
        LoggerKernel.RegisterTargets(loggerTargets.Count > 0 ? loggerTargets : [new EngineLogTarget()]);
        LoggerKernel.RegisterFilters(loggerFilters.Count > 0 ? loggerFilters : [new AllowAllFilter()]);
    }
}
