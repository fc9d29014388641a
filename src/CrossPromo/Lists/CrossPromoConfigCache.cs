namespace Vuro.ToolKit.CrossPromotion.Data;

/// <summary>The apps that were picked for each language. They stay when a new document comes, until somebody clears the language.</summary>
public sealed class CrossPromoConfigCache
{
    private readonly Dictionary<QuentaAppUILang, IReadOnlyList<AppBundleInfo>> bundleCache = [];
    private readonly Dictionary<QuentaAppUILang, IReadOnlyList<string>> validTagsCache = [];

    public IReadOnlyList<AppBundleInfo> GetBundles(QuentaAppUILang language, Func<IEnumerable<AppBundleInfo>> pick) => Get(bundleCache, language, pick);

    public IReadOnlyList<string> GetTags(QuentaAppUILang language, Func<IEnumerable<string>> pick) => Get(validTagsCache, language, pick);

    public void Clear(QuentaAppUILang language)
    {
        bundleCache.Remove(language);
        validTagsCache.Remove(language);
    }

    private static IReadOnlyList<T> Get<T>(Dictionary<QuentaAppUILang, IReadOnlyList<T>> cache, QuentaAppUILang language, Func<IEnumerable<T>> pick)
    {
        if (cache.TryGetValue(language, out var known)) return known;
        IReadOnlyList<T> picked = [.. pick()];
        // Nothing today may be something once the documents have come.
        if (picked.Count > 0) cache[language] = picked;
        return picked;
    }
}
