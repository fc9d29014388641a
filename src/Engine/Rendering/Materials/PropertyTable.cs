namespace Vuro.Engine;

/// <summary>The few values of a material or a property block; setting tells whether anything changed.</summary>
internal sealed class PropertyTable
{
    [Stored] private Entry[] entries = [];
    [Stored] private int count;

    private struct Entry
    {
        [Stored] public int Id;
        [Stored] public Vector4 Vector;
        [Stored] public Texture? Texture;
        [Stored] public bool IsTexture;
    }

    public int Count => count;

    public IEnumerable<Texture> Textures
    {
        get
        {
            for (var i = 0; i < count; i++)
                if (entries[i].Texture is { IsAlive: true } texture)
                    yield return texture;
        }
    }

    public bool Set(ShaderProperty property, Vector4 value)
    {
        ref var entry = ref FindOrAdd(property.Id, out var isNew);
        if (!isNew && !entry.IsTexture && entry.Vector == value) return false;
        (entry.Vector, entry.Texture, entry.IsTexture) = (value, null, false);
        return true;
    }

    public bool Set(ShaderProperty property, Texture? value)
    {
        ref var entry = ref FindOrAdd(property.Id, out var isNew);
        if (!isNew && entry.IsTexture && entry.Texture == value) return false;
        (entry.Vector, entry.Texture, entry.IsTexture) = (default, value, true);
        return true;
    }

    public bool TryGet(ShaderProperty property, out Vector4 value)
    {
        var index = IndexOf(property.Id);
        value = index < 0 ? default : entries[index].Vector;
        return index >= 0 && !entries[index].IsTexture;
    }

    /// <summary>A destroyed texture counts as none.</summary>
    public bool TryGet(ShaderProperty property, out Texture? value)
    {
        var index = IndexOf(property.Id);
        value = index >= 0 && entries[index].Texture is { IsAlive: true } texture ? texture : null;
        return index >= 0 && entries[index].IsTexture;
    }

    public void Clear()
    {
        Array.Clear(entries, 0, count);
        count = 0;
    }

    /// <summary>Takes over the other table's values and drops all others.</summary>
    public void CopyFrom(PropertyTable other)
    {
        if (other == this) return;
        Clear();
        if (entries.Length < other.count) entries = new Entry[other.entries.Length];
        Array.Copy(other.entries, entries, other.count);
        count = other.count;
    }

    public bool HoldsSameAs(PropertyTable other)
    {
        if (count != other.count) return false;
        for (var i = 0; i < count; i++)
        {
            ref var entry = ref entries[i];
            var index = other.IndexOf(entry.Id);
            if (index < 0) return false;
            ref var twin = ref other.entries[index];
            if (entry.IsTexture != twin.IsTexture || entry.Texture != twin.Texture || entry.Vector != twin.Vector) return false;
        }
        return true;
    }

    /// <summary>The parts that changed since in any picture of this table, in 0..1, joined with what is given.</summary>
    public Rect? PictureChangesSince(long version, Rect? others)
    {
        for (var i = 0; i < count; i++)
            if (entries[i].Texture is { } texture && texture.Version > version)
                others = others?.Around(texture.ChangedSince(version)) ?? texture.ChangedSince(version);
        return others;
    }

    private int IndexOf(int id)
    {
        for (var i = 0; i < count; i++)
            if (entries[i].Id == id)
                return i;
        return -1;
    }

    private ref Entry FindOrAdd(int id, out bool isNew)
    {
        var index = IndexOf(id);
        isNew = index < 0;
        if (!isNew) return ref entries[index];
        if (count == entries.Length) Array.Resize(ref entries, Math.Max(4, count * 2));
        entries[count].Id = id;
        return ref entries[count++];
    }
}
