namespace Vuro.ToolKit.StandardMenus;

/// <summary>Gives the lines and letters of a label more room in languages that need it.</summary>
public sealed class AsianLanguagesText : Behaviour
{
    private const float AsianSpacing = 4, DefaultLineSpacing = -8, DefaultCharacterSpacing = 0;

    /// <summary>Parts of the names that the texts' languages have.</summary>
    public List<string> asianLanguages = ["Chinese", "Japanese", "Korean"];

    public Label text = null!;

    public void TryApplyAsianSpacing()
    {
        var isAsian = asianLanguages.Exists(l => Localisation.Language.Contains(l, StringComparison.Ordinal));
        text.LineSpacing = isAsian ? AsianSpacing : DefaultLineSpacing;
        text.CharacterSpacing = isAsian ? AsianSpacing : DefaultCharacterSpacing;
    }
}
