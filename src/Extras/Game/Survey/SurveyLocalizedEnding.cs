namespace Game;

/// <summary>Shows its object in one language only.</summary>
public sealed class SurveyLocalizedEnding : Behaviour
{
    /// <summary>By the name that the texts' language has.</summary>
    public string language = "";

    protected override void Wake() => Object.SetActive(language == Localisation.Language);
}
