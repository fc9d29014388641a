using System.Globalization;

namespace Vuro.Engine;

/// <summary>
/// A machine as the program sees it. The game was made for phones and follows what the device says, so a desktop reports
/// an Android player without its limits.
/// </summary>
public sealed record Device
{
    public RunningPlatform Platform { get; init; } = RunningPlatform.Android;

    /// <summary>A constant on a desktop: sizes of strokes and paintings follow it.</summary>
    public float DotsPerInch { get; init; } = Screen.UsualDpi;

    /// <summary>True for phones and tablets alone.</summary>
    public bool IsHandheld { get; init; }

    public bool IsTelevision { get; init; }

    /// <summary>Other apps that the program may put in front, by their package names.</summary>
    public IReadOnlySet<string> InstalledApps { get; init; } = new HashSet<string>();

    /// <summary>The languages, with their countries, that the user has chosen for the system; the first is the dearest.</summary>
    public IReadOnlyList<CultureInfo> Cultures { get => field ??= PreferredLanguages.Read(); init; }

    /// <summary>The first of <see cref="Cultures"/>; whoever sets it leaves no other.</summary>
    public CultureInfo Culture { get => Cultures[0]; init => Cultures = [value]; }

    public string Model { get; init; } = "Desktop";

    // To find out what these two say takes longer than anybody should wait who does not ask.
    public string OperatingSystem { get => field ??= RuntimeInformation.OSDescription; init; }
    public string Processor { get => field ??= $"{RuntimeInformation.OSArchitecture}, {Environment.ProcessorCount} cores"; init; }

    public long MemoryInMegabytes { get; init; } = GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20;

    /// <summary>The chosen language by the name that systems give it.</summary>
    public SystemLanguage Language
    {
        get
        {
            if (Culture.TwoLetterISOLanguageName == "zh")
                return PreferredLanguages.IsTraditionalChinese(Culture.Name) ? SystemLanguage.ChineseTraditional : SystemLanguage.ChineseSimplified;
            var language = Culture.IsNeutralCulture || Culture.Parent.Name == "" ? Culture : Culture.Parent;
            return Enum.TryParse(language.EnglishName, out SystemLanguage known) ? known : SystemLanguage.Unknown;
        }
    }
}
