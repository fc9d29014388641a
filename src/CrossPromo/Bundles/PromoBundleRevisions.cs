namespace Vuro.ToolKit.CrossPromotion.Utils;

/// <summary>The kinds of bundles that this program can show: 1 is a plain one, 2 may have its background animation as a scenario.</summary>
public static class PromoBundleRevisions
{
    private const int ScenarioVersion = 1;

    /// <summary>By revision; none for a kind without scenarios.</summary>
    private static readonly Dictionary<int, int[]?> SupportedScenarioVersions = new() { [1] = null, [2] = [1] };

    public static bool IsRevisionSupported(int bundleRevision) =>
        SupportedScenarioVersions.TryGetValue(bundleRevision, out var scenarios) && scenarios?.Contains(ScenarioVersion) != false;

    public static bool DoesRevisionSupportScenario(int bundleRevision) =>
        SupportedScenarioVersions.GetValueOrDefault(bundleRevision)?.Contains(ScenarioVersion) == true;
}
