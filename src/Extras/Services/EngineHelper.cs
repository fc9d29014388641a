namespace Vuro.ToolKit.ApplicationSettings.Utilities;

public static class EngineHelper
{
    /// <summary>With "/" between its folders on every system.</summary>
    public static string ToEngineStylePath(string path) => path.Replace(Path.DirectorySeparatorChar, '/');
}
