namespace Vuro.ToolKit.CrossPromotion.Service;

/// <summary>For which language other apps are shown, how many, and whether at all.</summary>
public interface ICrossPromoState
{
    /// <summary>The remote values are there; downloads wait for it.</summary>
    bool Initialized { get; }

    /// <summary>Seconds for which an icon that nobody shows stays loaded.</summary>
    float UnloadUnusedPromoDelay { get; }

    /// <summary>Seconds without downloads after the language has changed.</summary>
    float LoadNewLangDelay { get; }

    /// <summary>The language of the shown apps.</summary>
    QuentaAppUILang CurrentLanguage { get; }

    /// <summary>For users in whose own language there is nothing to show.</summary>
    QuentaAppUILang FallbackLanguage { get; }

    /// <summary>How many apps there are in the fallback language, or else in the first language that has any.</summary>
    int FallbackLanguagePlacesCount { get; }

    /// <summary>The first launch of the game in which icons are shown; 0 for never.</summary>
    int ShowAfterSessionNumber { get; }

    bool ShowOnlyAfterMinigame { get; }
    bool AreIconsAllowedInThisSession { get; }

    /// <summary>Now, and not only in this session.</summary>
    bool AreIconsAllowed { get; }

    /// <summary>Once true it stays so, in later runs too.</summary>
    bool WasMinigameLaunched { get; }

    /// <summary>The game must have told its number of places before.</summary>
    int GetPromosCountForCurrentLanguage();

    /// <summary>Those that may be shown, downloaded or not.</summary>
    int GetAvailableIconsCountForCurrentLanguage();

    bool IsIconBackgroundAnimationEnabled();
    bool IsAnyIconAnimationPlaying();

    /// <param name="defaultValue">Where the game has not said how many places it has.</param>
    int GetPlacesCountForCurrentLanguage(int defaultValue);

    /// <param name="numberOfPromos">Places for icons.</param>
    void SetNumberOfPromosForLanguage(QuentaAppUILang lang, int numberOfPromos);
}
