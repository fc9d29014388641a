namespace Game;

/// <summary>A page in the order that a remote value gives.</summary>
public sealed class SurveySlideData
{
    /// <summary>A <see cref="SurveyPage.SurveyPageType"/>, in any spelling.</summary>
    public string SlideName = "";
}

/// <summary>The ways around the questions that a remote value leaves open.</summary>
public sealed class SurveySkipData
{
    /// <summary>The first page can be closed.</summary>
    public bool Skip = true;

    /// <summary>A question can be passed over.</summary>
    public bool SkipSlide = true;

    /// <summary>The questions can be closed.</summary>
    public bool CloseSlide = true;
}
