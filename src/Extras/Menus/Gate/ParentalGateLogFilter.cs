using Vuro.ToolKit.Logging.Core.Enums;
using Vuro.ToolKit.Logging.Core.Interfaces;
using Vuro.ToolKit.StandardMenus.ParentalGate.Service;

namespace Vuro.ToolKit.StandardMenus.ParentalGate.Logging;

/// <summary>Silences all that the gate says.</summary>
public sealed class ParentalGateLogFilter : ILoggerFilter
{
    public bool Accepts(LogLevel logLevel, Type source, string? tag, Exception? exception) => tag != GateLog.Tag;
}
