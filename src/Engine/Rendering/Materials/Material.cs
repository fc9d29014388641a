namespace Vuro.Engine;

/// <summary>A shader with values for its properties. The values stay when the shader is replaced, whether it knows them or not.</summary>
public sealed class Material : EngineObject, IShaderProperties
{
    private readonly PropertyTable table = new();
    private readonly List<string> keywords = [];
    private Shader? shader;
    private int? queue;
    private long version = Changes.Next();

    /// <param name="shader">None gives a material that draws nothing.</param>
    public Material(Shader? shader) => this.shader = shader;

    /// <summary>A copy of another material.</summary>
    public Material(Material original) : this(original.shader)
    {
        Name = original.Name;
        CopyPropertiesFrom(original);
    }

    /// <summary>A material that many share: made when first needed, and anew when it has ended since or found no shader.</summary>
    public static Material Shared(ref Material? kept, string shader) =>
        kept is { IsAlive: true, Shader: not null } ? kept : kept = new Material(Shader.Find(shader)) { Name = shader };

    /// <summary>A new shader also brings its own place in the drawing order.</summary>
    public Shader? Shader
    {
        get => shader is { IsAlive: true } ? shader : null;
        set
        {
            if (shader == value) return;
            shader = value;
            queue = null;
            Changed();
        }
    }

    /// <summary>The place in the drawing order of all that a camera sees: the shader's, unless set.</summary>
    public int RenderQueue
    {
        get => queue ?? Shader?.Queue ?? Engine.Shader.TransparentQueue;
        set
        {
            if (queue == value) return;
            queue = value;
            Changed();
        }
    }

    public int PassCount => Shader?.PassCount ?? 0;

    public Color Color { get => GetVector(ShaderProperty.Color); set => SetVector(ShaderProperty.Color, value); }
    public Texture? MainTexture { get => GetTexture(ShaderProperty.MainTexture); set => SetTexture(ShaderProperty.MainTexture, value); }

    /// <summary>Whether the shader reads such a property.</summary>
    public bool HasProperty(ShaderProperty property) => Shader?.Declares(property) == true;

    public void SetVector(ShaderProperty property, Vector4 value)
    {
        if (table.Set(property, value)) Changed();
    }

    public Vector4 GetVector(ShaderProperty property) =>
        table.TryGet(property, out Vector4 value) ? value : Shader?.DefaultOf(property) ?? property.ValueWhenMissing;

    public void SetTexture(ShaderProperty property, Texture? value)
    {
        if (table.Set(property, value)) Changed();
    }

    public Texture? GetTexture(ShaderProperty property)
    {
        table.TryGet(property, out Texture? value);
        return value;
    }

    /// <summary>All its pictures, whatever the shader reads of them.</summary>
    public IEnumerable<Texture> Textures => table.Textures;

    public void EnableKeyword(string keyword)
    {
        if (keywords.Contains(keyword)) return;
        keywords.Add(keyword);
        Changed();
    }

    public void DisableKeyword(string keyword)
    {
        if (keywords.Remove(keyword)) Changed();
    }

    public bool IsKeywordEnabled(string keyword) => keywords.Contains(keyword);

    /// <summary>Takes over all values, keywords and the place in the drawing order, but not the shader.</summary>
    public void CopyPropertiesFrom(Material other)
    {
        table.CopyFrom(other.table);
        if (other != this)
        {
            keywords.Clear();
            keywords.AddRange(other.keywords);
        }
        queue = other.queue;
        Changed();
    }

    internal PropertyTable Table => table;

    /// <summary>Grows with every change of this material; its pictures have versions of their own.</summary>
    internal long Version => version;

    /// <summary>The enabled keywords as bits in the order in which the shader names them.</summary>
    internal int KeywordBits()
    {
        var bits = 0;
        if (Shader is { } own)
            for (var i = 0; i < own.Keywords.Count; i++)
                if (keywords.Contains(own.Keywords[i]))
                    bits |= 1 << i;
        return bits;
    }

    private protected override void MarkDestroyed()
    {
        base.MarkDestroyed();
        Changed();
    }

    private void Changed() => version = Changes.Next();
}
