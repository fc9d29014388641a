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

    public AssetBundle? Get(string? name) =>
        !string.IsNullOrEmpty(name) && cache.GetValueOrDefault(name) is { IsAlive: true } bundle ? bundle : null;
}
