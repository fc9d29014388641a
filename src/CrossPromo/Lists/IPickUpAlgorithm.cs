namespace Vuro.ToolKit.CrossPromotion.Data;

/// <summary>Decides which apps come first.</summary>
public interface IPickUpAlgorithm
{
    /// <summary>Apps that may be shown, in the order of showing.</summary>
    IEnumerable<string> PickTags(QuentaAppUILang language);

    /// <summary>The user has visited the store page of this app.</summary>
    void UpdateTags(AppIdentifierInfo appIdentifier, QuentaAppUILang language);
}

public static class PickUpAlgorithmFactory
{
    private static readonly ILog Logger = LogFactory.Create(typeof(PickUpAlgorithmFactory), LogConstants.CrossPromoStateLog);

    public static IPickUpAlgorithm Create(AlgorithmType algorithmType, CrossPromoConfig promoConfig, int shifting) => algorithmType switch
    {
        AlgorithmType.Shifting => new Shifter(promoConfig, shifting),
        AlgorithmType.Weights => new WeightedStorage(promoConfig, 0.5),
        AlgorithmType.UniformDistribution => new UniformDistributor(promoConfig),
        _ => throw new ArgumentOutOfRangeException(nameof(algorithmType), algorithmType, "Unsupported algorithm for switching lists"),
    };

    /// <summary>The same for a number from afar: a touched icon must not fail over one that nobody knows.</summary>
    internal static IPickUpAlgorithm CreateKnown(int algorithmType, CrossPromoConfig promoConfig, int shifting)
    {
        if (Enum.IsDefined((AlgorithmType)algorithmType)) return Create((AlgorithmType)algorithmType, promoConfig, shifting);
        Logger.Error("Unsupported algorithm for switching lists: {0}", algorithmType);
        return Create(AlgorithmType.Shifting, promoConfig, shifting);
    }
}

/// <summary>How the order of the shown apps changes.</summary>
public enum AlgorithmType { Shifting = 0, Weights = 1, UniformDistribution = 2 }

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

/// <summary>Shuffles the apps anew each time.</summary>
internal sealed class UniformDistributor(CrossPromoConfig promoConfig) : IPickUpAlgorithm
{
    public IEnumerable<string> PickTags(QuentaAppUILang language)
    {
        string[] tags = [.. promoConfig.GetValidTags(language)];
        Host.Random.Shuffle(tags);
        return tags;
    }

    public void UpdateTags(AppIdentifierInfo appIdentifier, QuentaAppUILang language) { }
}
