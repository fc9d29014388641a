namespace Vuro.ToolKit.CrossPromotion.Data;

/// <summary>Keeps the order of the list and moves a visited app behind a number of others that are shown.</summary>
internal sealed class Shifter(CrossPromoConfig promoConfig, int shiftValue) : IPickUpAlgorithm
{
    public IEnumerable<string> PickTags(QuentaAppUILang language) => promoConfig.GetValidTags(language);

    public void UpdateTags(AppIdentifierInfo appIdentifier, QuentaAppUILang language)
    {
        var tags = promoConfig.GetCurrentTags(language);
        var source = Array.FindIndex(tags, t => t.tag == appIdentifier.AnalyticsTag);
        if (shiftValue <= 0 || source < 0) return;
        var valid = promoConfig.GetValidTags(language);
        var (target, passed) = (source, 0);
        while (target < tags.Length - 1 && passed < shiftValue)
            if (valid.Contains(tags[++target].tag)) passed++;
        var moved = tags[source];
        Array.Copy(tags, source + 1, tags, source, target - source);
        tags[target] = moved;
    }
}
