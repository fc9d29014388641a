namespace Vuro.ToolKit.CrossPromotion.Data;

/// <summary>Draws the order by chance, heavy apps mostly first; a visited one loses weight.</summary>
internal sealed class WeightedStorage(CrossPromoConfig promoConfig, double reductionFactor) : IPickUpAlgorithm
{
    private readonly double reductionFactor = Math.Clamp(reductionFactor, 0, 1);

    public IEnumerable<string> PickTags(QuentaAppUILang language)
    {
        var weights = promoConfig.GetCurrentTags(language).ToLookup(static t => t.tag, static t => t.Weight);
        var apps = promoConfig.GetValidTags(language)
            .Select(tag => (Tag: tag, Weight: weights[tag].Sum()))
            .Where(static a => a.Weight > float.Epsilon).ToArray();
        var total = apps.Sum(static a => a.Weight);
        return apps.Select(a => (Key: -Math.Pow(Host.Random.NextDouble(), total / a.Weight), a.Tag))
            .OrderBy(static a => a.Key).ThenBy(static a => a.Tag, StringComparer.Ordinal).Select(static a => a.Tag);
    }

    public void UpdateTags(AppIdentifierInfo appIdentifier, QuentaAppUILang language)
    {
        var tags = promoConfig.GetCurrentTags(language);
        var valid = promoConfig.GetValidTags(language);
        foreach (var app in tags)
        {
            if (app.tag == appIdentifier.AnalyticsTag && app.Weight >= 0) app.Weight *= reductionFactor;
            else if (!(app.Weight >= 0) || !valid.Contains(app.tag)) app.Weight = 0;
        }
        var sum = tags.Sum(static t => t.Weight);
        if (sum <= 0) return;
        foreach (var app in tags) app.Weight /= sum;
    }
}
