using Vuro.ToolKit.StandardMenus;
using Vuro.ToolKit.StandardMenus.RateApp;

namespace Game;

/// <summary>Leaves out the rows that would lead nowhere, and places the others.</summary>
public sealed class InfoMainBlockManager : Behaviour
{
    /// <summary>In pixels of the window: the first and the last row of a full page, and the widest step from one to the next.</summary>
    public const float First = 230, Last = 522, WidestStep = 110;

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
        var step = MathF.Min(WidestStep, (Last - First) / (shown.Count - 1));
        for (var i = 0; i < shown.Count; i++)
        {
            var y = (First + Last) / 2 + (i - (shown.Count - 1) / 2f) * step;
            shown[i].LocalPosition += new Vector3(0, (First - y) * WindowLayout.Pixel, 0);
            var area = shown[i].Object.GetComponentInChildren<BoxCollider2D>()!;
            area.Size = area.Size with { Y = MathF.Min(area.Size.Y, step * WindowLayout.Pixel) };
        }
    }

    private Transform PlaceOf<T>() where T : Component => rows.First(r => r.Object.GetComponentInChildren<T>(includeInactive: true) != null);
}
