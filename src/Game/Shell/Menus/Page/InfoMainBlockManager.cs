using Vuro.ToolKit.StandardMenus;
using Vuro.ToolKit.StandardMenus.RateApp;

namespace Game;

/// <summary>Leaves out the rows that would lead nowhere, and places the others.</summary>
public sealed class InfoMainBlockManager : Behaviour
{
    /// <summary>In pixels of the window: where five rows are, and the middle and the widest step for fewer.</summary>
    private const float First = 230, Step = 73, Middle = First + 2 * Step, WidestStep = 110;

    /// <summary>In the order in which they lie.</summary>
    public Transform musicButton = null!, languageButton = null!, rateButton = null!, supportButton = null!, linkButton = null!;

    protected override void Start()
    {
        var all = new[] { musicButton, languageButton, rateButton, supportButton, linkButton };
        rateButton.Object.SetActive(ReviewRequestProxy.HasPage);
        foreach (var link in new[] { supportButton, linkButton }) link.Object.SetActive(link.Object.GetComponentInChildren<BaseOpenUrlButton>(includeInactive: true)!.GetUri() != "");
        var shown = all.Where(r => r.Object.IsActive).ToList();
        var step = MathF.Min(WidestStep, 4 * Step / (shown.Count - 1));
        for (var i = 0; i < shown.Count; i++)
        {
            var (place, drawn) = (Middle + (i - (shown.Count - 1) / 2f) * step, First + Array.IndexOf(all, shown[i]) * Step);
            shown[i].LocalPosition += new Vector3(0, (drawn - place) * WindowLayout.Pixel, 0);
        }
    }
}
