namespace Vuro.ToolKit.CrossPromotion.Service;

/// <summary>Brings icons of the maker's other apps.</summary>
public interface ICrossPromoLoader
{
    void LoadPromoForCurrentLanguage();

    /// <summary>Also sets up what <see cref="GetIconCopyByIndex"/> counts.</summary>
    int CountIconsForCurrentLanguage();

    /// <summary>Otherwise whoever asks for an icon again gets the same one.</summary>
    void EnableMultipleIconCopies(bool enable);

    PromoIconCopy? GetIconCopyByIndex(int index);

    /// <summary>Those that are complete; more may come later.</summary>
    IReadOnlyList<PromoIconCopy> GetIconCopiesForCurrentLanguage();

    /// <param name="markAsUnused">Icons of other languages are soon unloaded, too.</param>
    void RemoveAllActiveIcons(bool markAsUnused);

    /// <summary>To be called after the user has taken another language.</summary>
    void ChangedLanguage();

    bool ArePromosDownloadingForCurrentLanguage();

    /// <summary>Shows one banner as an advert.</summary>
    /// <param name="activeTag">Without one, each call takes another app.</param>
    bool ShowCrossPromoAd(string? activeTag = null);

    bool ShowCrossPromoAd(string? activeTag, QuentaAppUILang language);

    /// <summary>Shows an app's banner, alone or at the start of a row of all apps. False when it cannot be shown.</summary>
    bool ShowCrossPromoGallery(string activeTag, bool isSingleBanner);

    bool ShowCrossPromoGallery(string activeTag, QuentaAppUILang language, bool isSingleBanner);
}

/// <summary>What happens around the icons of other apps, for a game that wants to know.</summary>
public interface ICrossPromoEvents
{
    /// <summary>The game was given icons.</summary>
    event Action? IconsReturned;

    event EventHandler<PromoItemEventArgs>? IconClicked;
    event EventHandler<PromoItemEventArgs>? BannerOpened;
    event EventHandler<PromoItemEventArgs>? BannerClosed;
}
