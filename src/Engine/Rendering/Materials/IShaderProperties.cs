namespace Vuro.Engine;

/// <summary>Values for shaders by name: a material's, or those that one renderer lays over it.</summary>
public interface IShaderProperties
{
    void SetVector(ShaderProperty property, Vector4 value);
    Vector4 GetVector(ShaderProperty property);

    /// <param name="value">None shows the shader's default: white, or transparent black.</param>
    void SetTexture(ShaderProperty property, Texture? value);
    Texture? GetTexture(ShaderProperty property);
}

public static class ShaderPropertiesExtensions
{
    public static void SetColor(this IShaderProperties target, ShaderProperty property, Color value) => target.SetVector(property, value);
    public static Color GetColor(this IShaderProperties target, ShaderProperty property) => target.GetVector(property);

    public static void SetFloat(this IShaderProperties target, ShaderProperty property, float value) => target.SetVector(property, new(value, 0, 0, 0));
    public static float GetFloat(this IShaderProperties target, ShaderProperty property) => target.GetVector(property).X;

    /// <summary>The shader reads the texture at coordinate x scale + offset.</summary>
    public static void SetTextureScale(this IShaderProperties target, ShaderProperty texture, Vector2 scale)
    {
        var old = target.GetVector(texture.Placement);
        target.SetVector(texture.Placement, new(scale, old.Z, old.W));
    }

    public static void SetTextureOffset(this IShaderProperties target, ShaderProperty texture, Vector2 offset)
    {
        var old = target.GetVector(texture.Placement);
        target.SetVector(texture.Placement, new(old.X, old.Y, offset.X, offset.Y));
    }

    public static Vector2 GetTextureScale(this IShaderProperties target, ShaderProperty texture)
    {
        var placement = target.GetVector(texture.Placement);
        return new(placement.X, placement.Y);
    }

    public static Vector2 GetTextureOffset(this IShaderProperties target, ShaderProperty texture)
    {
        var placement = target.GetVector(texture.Placement);
        return new(placement.Z, placement.W);
    }
}
