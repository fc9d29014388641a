using Vuro.ToolKit.CrossPromotion.Logger;
using Vuro.ToolKit.Logging.Core.Enums;
using Vuro.ToolKit.Logging.Core.Interfaces;

namespace Workshop;

/// <summary>Silences all that is logged about other apps for as long as it is on. A game that wants so from the start calls DiCLoggerFilter().</summary>
public sealed class QuietTopics : ILoggerFilter
{
    private readonly ILoggerFilter[] topics =
    [
        new CrossPromoBundlesLogFilter(), new CrossPromoStateLogFilter(), new LoadingBundlesLogFilter(), new PromoUsageLogAnimationFilter(), new AppsCountriesStateLogFilter(),
    ];

    public bool IsOn { get; set; }

    public bool Accepts(LogLevel logLevel, Type source, string? tag, Exception? exception) =>
        !IsOn || Array.TrueForAll(topics, t => t.Accepts(logLevel, source, tag, exception));
}
