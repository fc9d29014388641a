namespace Game;

/// <summary>Puts the title of the first page before everything else on it in languages that want it there.</summary>
public sealed class SurveyWelcomeTitle : Behaviour
{
    public Transform title = null!;

    /// <summary>By the names that the texts' languages have.</summary>
    public List<string> swapLanguages = [];

    /// <summary>Of the text below it in these languages.</summary>
    public float specialLineSpacing;

    public Label description = null!;

    protected override void Start()
    {
        if (!swapLanguages.Contains(Localisation.Language)) return;
        title.SiblingIndex = 0;
        description.LineSpacing = specialLineSpacing;
    }
}

/// <summary>Shows its object in one language only.</summary>
public sealed class SurveyLocalizedEnding : Behaviour
{
    /// <summary>By the name that the texts' language has.</summary>
    public string language = "";

    protected override void Wake() => Object.SetActive(language == Localisation.Language);
}
