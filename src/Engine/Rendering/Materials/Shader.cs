namespace Vuro.Engine;

/// <summary>
/// How a material is drawn. Shaders are text files in the folder "shaders" of the game's content and are found by the name
/// that each gives itself; the README there describes the format.
/// </summary>
public sealed class Shader : EngineObject
{
    /// <summary>After everything opaque would have been drawn: from far to near.</summary>
    public const int TransparentQueue = 3000;

    private static readonly Dictionary<string, Shader> ByName = [];
    private static readonly HashSet<string> Missing = [];
    private static string? scannedFolder;

    internal readonly List<(ShaderProperty Property, Vector4 Default)> Values = [];
    internal readonly List<(ShaderProperty Property, Texture2D Default)> Textures = [];
    internal readonly List<string> Keywords = [], OtherNames = [];
    internal readonly List<ShaderPass> Passes = [];

    /// <summary>Reads each texture only where it lies on the mesh, so that a change of a part shows nowhere else.</summary>
    internal bool ReadsInPlace;

    /// <summary>Program text that comes before both stages of every pass.</summary>
    internal string Shared = "";

    internal Shader() => MarkAsAsset();

    /// <summary>Where a material with this shader stands in the drawing order unless it says otherwise.</summary>
    public int Queue { get; internal set; } = TransparentQueue;

    public int PassCount => Passes.Count;

    /// <summary>None for a name that no shader has; materials without a shader draw nothing.</summary>
    public static Shader? Find(string name)
    {
        if (scannedFolder != ContentFolder.Path) Scan();
        if (ByName.TryGetValue(name, out var shader)) return shader;
        if (Missing.Add(name)) EngineLog.Warning($"There is no shader '{name}'.");
        return null;
    }

    /// <summary>A shader from text in the format of the files.</summary>
    /// <exception cref="FormatException">Names the line and the mistake.</exception>
    public static Shader FromText(string text) => ShaderReader.Read(text);

    public bool Declares(ShaderProperty property)
    {
        foreach (var (own, _) in Values)
            if (own == property) return true;
        foreach (var (own, _) in Textures)
            if (own == property) return true;
        return false;
    }

    internal Vector4 DefaultOf(ShaderProperty property)
    {
        foreach (var (own, value) in Values)
            if (own == property) return value;
        return property.ValueWhenMissing;
    }

    private static void Scan()
    {
        scannedFolder = ContentFolder.Path;
        Missing.Clear();
        var folder = Path.Combine(scannedFolder, "shaders");
        if (!Directory.Exists(folder)) return;
        var names = new HashSet<string>();
        foreach (var file in Directory.EnumerateFiles(folder, "*.glsl", SearchOption.AllDirectories).Order())
        {
            try
            {
                var shader = ShaderReader.Read(File.ReadAllText(file));
                foreach (var name in shader.OtherNames.Prepend(shader.Name))
                    if (names.Add(name)) ByName[name] = shader;
                    else EngineLog.Error($"{file}: another file has a shader '{name}' already.");
            }
            catch (FormatException e)
            {
                EngineLog.Error($"{file}: {e.Message}");
            }
        }
    }
}
