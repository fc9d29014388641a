namespace Vuro.ToolKit.Core.Configuration.Remote;

/// <summary>Stands in for a server's values: a JSON file "remote/(name).json" in the data folder, with a member for each key.</summary>
internal static class LocalValues
{
    /// <summary>Texts as they are, everything else as JSON text; empty without a readable file.</summary>
    public static Dictionary<string, string> Read(string name)
    {
        var file = Path.Combine(DataFolder.Path, "remote", name + ".json");
        if (!File.Exists(file)) return [];
        try
        {
            var values = JsonValues.Read<Dictionary<string, object>>(SafeFile.ReadText(file)) ?? [];
            return values.Where(v => v.Value != null).ToDictionary(v => v.Key, v => v.Value as string ?? JsonValues.Write(v.Value));
        }
        catch (Exception e)
        {
            EngineLog.Error($"'{file}' cannot be read: {e.Message}");
            return [];
        }
    }
}
