namespace Vuro.Engine;

/// <summary>A material as people edit it: the names of its shader, of pictures by their resource path, and up to four numbers for each value.</summary>
internal sealed class MaterialFile
{
    public string Shader { get; set; } = "";
    public Dictionary<string, string> Textures { get; set; } = [];
    public Dictionary<string, float[]> Values { get; set; } = [];
    public string[] Keywords { get; set; } = [];

    /// <summary>Below 0 the shader's own place in the drawing order.</summary>
    public int Queue { get; set; } = -1;

    public static Material Read(string json)
    {
        var file = JsonValues.Read<MaterialFile>(json) ?? throw new FormatException("It is empty.");
        var material = new Material(Engine.Shader.Find(file.Shader) ?? throw new FormatException($"There is no shader '{file.Shader}'."));
        foreach (var (property, path) in file.Textures)
            material.SetTexture(property, Resources.Load<Texture2D>(path) ?? throw new FormatException($"{property} names a picture '{path}' that does not exist."));
        foreach (var (property, v) in file.Values)
            material.SetVector(property, new Vector4(At(v, 0), At(v, 1), At(v, 2), At(v, 3)));
        foreach (var keyword in file.Keywords) material.EnableKeyword(keyword);
        if (file.Queue >= 0) material.RenderQueue = file.Queue;
        return material;
    }

    private static float At(float[] numbers, int index) => index < numbers.Length ? numbers[index] : 0;
}
