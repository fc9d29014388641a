using Vuro.ToolKit.StandardMenus.ParentalGate.Enums;

namespace Vuro.ToolKit.StandardMenus.ParentalGate.Remotes;

/// <summary>What a remote value may say about the gate; what it leaves out stays as built in.</summary>
public sealed class ParentalGateRemoteSettingsModel
{
    public ParentalGateRemoteSettingsModel() { }

    public ParentalGateRemoteSettingsModel(
        Dictionary<string, ParentalGateSourceTypeModel>? sourceType, Dictionary<ParentalGateLogic, string>? menuType, int? maxCount, int? sumMaxValue) =>
        (SourceType, MenuType, MaxCount, SumMaxValue) = (sourceType, menuType, maxCount, sumMaxValue);

    /// <summary>The task for each source, in any spelling; "Default" serves for all others.</summary>
    public Dictionary<string, ParentalGateSourceTypeModel>? SourceType
    {
        get;
        private set => field = value == null ? null : new(value, StringComparer.InvariantCultureIgnoreCase);
    }

    /// <summary>The design for each task.</summary>
    public Dictionary<ParentalGateLogic, string>? MenuType { get; private set; }

    /// <summary>Answers that a user may give.</summary>
    public int? MaxCount { get; private set; }

    /// <summary>The largest number in a sum.</summary>
    public int? SumMaxValue { get; private set; }

    public static ParentalGateRemoteSettingsModel MakeDefault() => new(
        new() { [nameof(ParentalGateSource.Default)] = new(ParentalGateLogic.Sum), [nameof(ParentalGateSource.Purchase)] = new(ParentalGateLogic.Age) },
        menuType: [], maxCount: 2, sumMaxValue: 10);

    public override string ToString()
    {
        string[] topics =
        [
            Describe(nameof(SourceType), SourceType?.Select(static s => $"\"{s.Key}\": \"{s.Value}\"")),
            Describe(nameof(MenuType), MenuType?.Select(static m => $"\"{m.Key}\": \"{m.Value}\"")),
            Describe(nameof(MaxCount), MaxCount is { } count ? [$"{count}"] : null),
            Describe(nameof(SumMaxValue), SumMaxValue is { } sum ? [$"{sum}"] : null),
        ];
        return string.Join(Environment.NewLine, topics);

        static string Describe(string topic, IEnumerable<string>? lines) =>
            string.Concat((lines ?? ["null"]).Prepend($"--- {topic} ---").Select(static line => line + Environment.NewLine));
    }
}

/// <summary>What one source gets.</summary>
public sealed class ParentalGateSourceTypeModel
{
    public ParentalGateSourceTypeModel() { }
    public ParentalGateSourceTypeModel(ParentalGateLogic type, bool fullscreen = false) => (Type, Fullscreen) = (type, fullscreen);

    public ParentalGateLogic Type { get; private set; }

    /// <summary>Hides all of the program behind the gate.</summary>
    public bool Fullscreen { get; private set; }

    public override string ToString() => $"\"{nameof(Type)}\"=\"{Type}\", \"{nameof(Fullscreen)}\"=\"{Fullscreen}\"";
}
