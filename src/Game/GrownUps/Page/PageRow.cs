using Vuro.ToolKit.StandardMenus;
using Vuro.ToolKit.StandardMenus.RateApp;

namespace Game;

/// <summary>A row of the grown-ups' page.</summary>
/// <param name="Term">What it says.</param>
/// <param name="Drawing">Of the interface.</param>
/// <param name="AddButton">Adds to the row what it does.</param>
/// <param name="LeadsSomewhere">Asked whenever the page opens; without an answer the row is always there.</param>
internal sealed record PageRow(string Term, string Drawing, Action<SceneObject> AddButton, Func<Transform, bool>? LeadsSomewhere = null)
{
    /// <summary>From above. Their places follow from how many there are.</summary>
    public static readonly PageRow[] All =
    [
        new("zuna/PAGE_MUSIC", "button-music-on", GrownUpsPageBuilder.AddMusicButton),
        new("zuna/PAGE_LANGUAGE", "page-bubbles", GrownUpsPageBuilder.AddLanguageButton),
        new("zuna/PAGE_RATE", "page-star", GrownUpsPageBuilder.AddLink<RateAppButton>, static _ => ReviewRequestProxy.HasPage),
        new("zuna/PAGE_WRITE", "page-letter", GrownUpsPageBuilder.AddLink<SupportButton>, HasAddress),
        new("zuna/PAGE_WEBSITE", "page-globe", GrownUpsPageBuilder.AddLink<UrlHomeButton>, HasAddress),
    ];

    private static bool HasAddress(Transform row) => row.Object.GetComponentInChildren<BaseOpenUrlButton>(includeInactive: true)!.GetUri() != "";
}
