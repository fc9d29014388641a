namespace Vuro.ToolKit.CrossPromotion.Service;

/// <summary>Brings icons of the maker's other apps.</summary>
public interface ICrossPromoLoader
{
    void LoadPromoForCurrentLanguage();

    /// <summary>Those that are complete; more may come later.</summary>
    IReadOnlyList<PromoIconCopy> GetIconCopiesForCurrentLanguage();

    /// <summary>To be called after the user has taken another language.</summary>
    void ChangedLanguage();

    /// <summary>Shows an app's banner, alone or at the start of a row of all apps. False when it cannot be shown.</summary>
    bool ShowCrossPromoGallery(string activeTag, bool isSingleBanner);
}
