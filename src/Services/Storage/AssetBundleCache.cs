using Vuro.ToolKit.Core.Engine.Extensions;

namespace Vuro.ToolKit.StorageServices.FileStorage;

/// <summary>Bundles in memory by name, as long as nobody unloads them.</summary>
public sealed class AssetBundleCache
{
    private readonly Dictionary<string, AssetBundle> cache = [];

    public void Add(string? name, AssetBundle? bundle)
    {
        if (!string.IsNullOrEmpty(name) && bundle.IsAlive()) cache[name] = bundle;
    }

    public bool Has(string? name) => Get(name) != null;

    public AssetBundle? Get(string? name)
    {
        foreach (var (unloaded, bundle) in cache)
            if (!bundle.IsAlive) cache.Remove(unloaded);
        return string.IsNullOrEmpty(name) ? null : cache.GetValueOrDefault(name);
    }
}
