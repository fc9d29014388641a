namespace Vuro.ToolKit.LegacyDrawing;

/// <summary>Marks materials, meshes and textures that are made while running, so that a sweep finds those nobody uses any more.</summary>
public static class RuntimeAssets
{
    public const string Marker = "\a DELETE ME \a";

    /// <summary>Returns the same asset. One that was loaded from the game's own data is left as it is.</summary>
    public static T MarkGC<T>(T asset, bool mark = true) where T : EngineObject?
    {
        if (!asset.IsAlive() || asset.Id >= 0) return asset;
        asset.Name = Marker;
        LiveObjects.Add(asset);
        return asset;
    }

    /// <summary>Destroys all marked objects but those that a renderer or an <see cref="IAssetHolder"/> still needs, seen or not.</summary>
    public static void GCCollect()
    {
        var found = LiveObjects.All();
        found.RemoveAll(static asset => asset.Name != Marker);
        if (found.Count == 0) return;
        var used = InUse();
        found.RemoveAll(used.Contains);
        // Materials may still refer to the textures.
        Order<Material>(found);
        foreach (var asset in found) EngineObject.Destroy(asset);
    }

    /// <summary>Moves the objects of a kind to the front.</summary>
    public static void Order<T>(List<EngineObject> list)
    {
        var first = list.FindAll(static item => item is T);
        list.RemoveAll(static item => item is T);
        list.InsertRange(0, first);
    }

    private static HashSet<EngineObject> InUse()
    {
        var used = new HashSet<EngineObject>();
        var values = new PropertyBlock();
        foreach (var renderer in Scenes.All<Renderer>(includeInactive: true))
        {
            Keep(renderer.DrawnMesh);
            foreach (var material in renderer.SharedMaterials) Keep(material);
            renderer.GetPropertyBlock(values);
            used.UnionWith(values.Textures);
        }
        foreach (var holder in Scenes.All<IAssetHolder>(includeInactive: true))
            foreach (var asset in holder.HeldAssets) Keep(asset);
        return used;

        void Keep(EngineObject? asset)
        {
            if (!asset.IsAlive()) return;
            used.Add(asset);
            if (asset is Material material) used.UnionWith(material.Textures);
        }
    }
}

/// <summary>A component that shows some of its assets only now and then.</summary>
internal interface IAssetHolder
{
    IEnumerable<EngineObject?> HeldAssets { get; }
}
