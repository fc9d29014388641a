/*
 * Answers the loader and state interfaces with fixed values that mean "nothing to show", so
 * callers need no special case for a program without other apps. It keeps no state: methods that
 * would change something do nothing, and later answers stay the same.
 */
namespace Vuro.ToolKit.CrossPromotion.Service.Impl;

/// <summary>The maker has no other apps to show on this system.</summary>
public sealed class NoOtherApps : ICrossPromoLoader, ICrossPromoState
{
    /// <summary>
    /// Stays false for the whole run, so whatever waits for it before downloading does not begin.
    /// </summary>
    public bool Initialized => false;
    public float UnloadUnusedPromoDelay => 0;
    public float LoadNewLangDelay => 0;
    public QuentaAppUILang CurrentLanguage => FallbackLanguage;
    public QuentaAppUILang FallbackLanguage => QuentaAppUILang.en;
    public int FallbackLanguagePlacesCount => 0;
    public int ShowAfterSessionNumber => 0;
    public bool ShowOnlyAfterMinigame => false;
    public bool AreIconsAllowedInThisSession => false;
    public bool AreIconsAllowed => false;
    public bool WasMinigameLaunched => false;

    public void LoadPromoForCurrentLanguage() { }
    public int CountIconsForCurrentLanguage() => 0;
    public void EnableMultipleIconCopies(bool enable) { }
    public PromoIconCopy? GetIconCopyByIndex(int index) => null;
    /// <summary>
    /// An empty list and not null, so callers can loop over it unchecked.
    /// </summary>
    public IReadOnlyList<PromoIconCopy> GetIconCopiesForCurrentLanguage() => [];
    public void RemoveAllActiveIcons(bool markAsUnused) { }
    public void ChangedLanguage() { }
    public bool ArePromosDownloadingForCurrentLanguage() => false;
    /// <summary>
    /// The default for activeTag stands only in the interface, so a call without arguments needs an
    /// ICrossPromoLoader reference.
    /// </summary>
    public bool ShowCrossPromoAd(string? activeTag) => false;
    public bool ShowCrossPromoAd(string? activeTag, QuentaAppUILang language) => false;
    public bool ShowCrossPromoGallery(string activeTag, bool isSingleBanner) => false;
    public bool ShowCrossPromoGallery(string activeTag, QuentaAppUILang language, bool isSingleBanner) => false;

    public int GetPromosCountForCurrentLanguage() => 0;
    public int GetAvailableIconsCountForCurrentLanguage() => 0;
    public bool IsIconBackgroundAnimationEnabled() => false;
    public bool IsAnyIconAnimationPlaying() => false;
    /// <summary>
    /// Hands back the caller's own number, even after SetNumberOfPromosForLanguage, because that
    /// call stores nothing.
    /// </summary>
    public int GetPlacesCountForCurrentLanguage(int defaultValue) => defaultValue;
    public void SetNumberOfPromosForLanguage(QuentaAppUILang lang, int numberOfPromos) { }
}
