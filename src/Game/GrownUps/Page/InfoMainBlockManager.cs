using Vuro.ToolKit.StandardMenus;
using Vuro.ToolKit.StandardMenus.RateApp;

namespace Game;

/// <summary>Leaves out the rows that would lead nowhere, and places the others.</summary>
public sealed class InfoMainBlockManager : Behaviour
{
    /// <summary>In pixels of the window: the first row of a full page, the middle of all its rows, and the row that stands apart below them.</summary>
    public const float First = 230, Middle = 376, Apart = 620;

    /// <summary>From one row to the next.</summary>
    private const float WidestStep = 110;

    /// <summary>One for each of <see cref="PageRow.All"/>, built at the first one's place.</summary>
    public List<Transform> rows = [];

    public Transform musicButton => PlaceOf<MusicSwitcherBehaviour>();
    public Transform languageButton => PlaceOf<LanguageMenuSwitcher>();
    public Transform rateButton => PlaceOf<RateAppButton>();
    public Transform supportButton => PlaceOf<SupportButton>();
    public Transform linkButton => PlaceOf<UrlHomeButton>();

    protected override void Start()
    {
        foreach (var (row, place) in PageRow.All.Zip(rows)) place.Object.SetActive(row.LeadsSomewhere?.Invoke(place) != false);
        var shown = rows.Where(r => r.Object.IsActive).ToList();
        // The last one keeps a third more distance from what stands apart.
        var step = MathF.Min(WidestStep, (Apart - Middle) / ((shown.Count - 1) / 2f + 4 / 3f));
        for (var i = 0; i < shown.Count; i++)
        {
            var y = Middle + (i - (shown.Count - 1) / 2f) * step;
            shown[i].LocalPosition += new Vector3(0, (First - y) * WindowLayout.Pixel, 0);
            var area = shown[i].Object.GetComponentInChildren<BoxCollider2D>()!;
            area.Size = area.Size with { Y = MathF.Min(area.Size.Y, step * WindowLayout.Pixel) };
        }
    }

    private Transform PlaceOf<T>() where T : Component => rows.First(r => r.Object.GetComponentInChildren<T>(includeInactive: true) != null);
}
