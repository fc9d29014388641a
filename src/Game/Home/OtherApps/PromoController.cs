using Vuro.ToolKit.Core.Configuration.Remote;
using Vuro.ToolKit.CrossPromotion.Service;

namespace Game;

/// <summary>The place at home for the icon of another app of the maker: one at a time, another one at each turn of the page.</summary>
public sealed class PromoController : Behaviour
{
    private const int defaultNumberOfPromos = 7;

    /// <summary>The caption.</summary>
    public SceneObject newAppText = null!;

    /// <summary>Holds the icons and all around them; off while there is nothing to show.</summary>
    public SceneObject promoContainer = null!;

    /// <summary>Of every icon.</summary>
    public Vector3 LocalPosition, LocalScale;

    private IReadOnlyList<PromoIconCopy> promos = [];
    private int currentPromo;
    private ILanguageState languageState = null!;
    private IRemoteConfiguration remoteConfiguration = null!;
    private ICrossPromoState crossPromoState = null!;
    private ICrossPromoLoader crossPromoLoader = null!;

    private void Construct(ILanguageState languageState, IRemoteConfiguration remoteConfiguration, ICrossPromoState crossPromoState, ICrossPromoLoader crossPromoLoader) =>
        (this.languageState, this.remoteConfiguration, this.crossPromoState, this.crossPromoLoader) = (languageState, remoteConfiguration, crossPromoState, crossPromoLoader);

    /// <summary>Shows the next icon.</summary>
    public void ChangePromo()
    {
        if (promos.Count == 0) return;
        promos[currentPromo].Object.SetActive(false);
        Show((currentPromo + 1) % promos.Count);
    }

    protected override void Wake()
    {
        newAppText.SetActive(true);
        // Whatever is wrong with another app, the game goes on without it.
        Guard.Run(LoadPromo);
        promoContainer.SetActive(promos.Count > 0);
    }

    private void LoadPromo()
    {
        crossPromoState.SetNumberOfPromosForLanguage(languageState.CurrentLanguage, remoteConfiguration.GetInteger(PrefNames.RS.CountCrossPromo, defaultNumberOfPromos));
        crossPromoLoader.LoadPromoForCurrentLanguage();
        promos = crossPromoLoader.GetIconCopiesForCurrentLanguage();
        foreach (var promo in promos)
        {
            promo.Object.SetActive(false);
            promo.SetParent(promoContainer.Transform, LocalPosition, LocalScale);
            if (promo.Object.GetComponentInChildren<Collider>(includeInactive: true) is { } area) GetComponentInParent<KeyboardSelection>()?.Add(area);
        }
        if (promos.Count > 0) Show(0);
    }

    private void Show(int number)
    {
        currentPromo = number;
        // Before it wakes, since it reports its place.
        promos[number].PositionForAnalytics = 1;
        promos[number].Object.SetActive(true);
    }
}
