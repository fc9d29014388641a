namespace Vuro.Engine;

/// <summary>Values that one renderer lays over its material. What it does not hold reads as zero or none.</summary>
public sealed class PropertyBlock : IShaderProperties
{
    [Stored] internal readonly PropertyTable Table = new();

    public bool IsEmpty => Table.Count == 0;

    public IEnumerable<Texture> Textures => Table.Textures;

    public void SetVector(ShaderProperty property, Vector4 value) => Table.Set(property, value);

    public Vector4 GetVector(ShaderProperty property) =>
        Table.TryGet(property, out Vector4 value) ? value : property.ValueWhenMissing;

    public void SetTexture(ShaderProperty property, Texture? value) => Table.Set(property, value);

    public Texture? GetTexture(ShaderProperty property)
    {
        Table.TryGet(property, out Texture? value);
        return value;
    }

    public void Clear() => Table.Clear();
}
