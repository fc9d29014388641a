using System.Diagnostics.CodeAnalysis;

namespace Vuro.ToolKit.Scenario.Extensions;

/// <summary>
/// Paths from one scene object to another: how many levels to climb, <see cref="ClimbMark"/>, and the names from there
/// down joined with "/". Without the mark the path begins right below the first object.
/// </summary>
public static class SceneObjectExtensions
{
    public const char ClimbMark = '\u263A';

    /// <summary>
    /// The object at a path; one that is not there is looked for in the whole scene, by path and then by name. A climb past the
    /// top of the scene ends there, too.
    /// </summary>
    public static SceneObject? RestorePath(this SceneObject? root, string? path)
    {
        if (path == null) return null;
        if (path == "") return root;

        var at = root?.Transform;
        var mark = path.IndexOf(ClimbMark);
        var names = path;
        if (mark >= 0)
        {
            int.TryParse(path.AsSpan(0, mark), NumberStyles.Integer, CultureInfo.InvariantCulture, out var levels);
            names = path[(mark + 1)..].Split(ClimbMark)[0];
            for (; levels > 0 && at != null; levels--) at = at.Parent;
        }
        if (names == "") return at?.Object;
        if (at?.Find(names) is { } found) return found.Object;

        var elsewhere = Scenes.Find(names) ?? SceneObjects.ByName(names).FirstOrDefault();
        if (mark >= 0 && at != null && elsewhere != null)
            EngineLog.Warning($"'{root?.GetFullName()}' has nothing at '{path}'; '{elsewhere.GetFullName()}' is taken instead.", root);
        return elsewhere;
    }

    /// <summary>The path that leads from the root to this object; null when either is missing.</summary>
    public static string? GeneratePath(this SceneObject? value, SceneObject? root)
    {
        if (!value.IsAlive() || !root.IsAlive()) return null;
        string[] to = value.GetFullName().SplitPath(), from = root.GetFullName().SplitPath();
        var shared = to.Zip(from).TakeWhile(static pair => pair.First == pair.Second).Count();
        return shared == to.Length && shared == from.Length
            ? ""
            : string.Create(CultureInfo.InvariantCulture, $"{from.Length - shared}{ClimbMark}{string.Join('/', to.Skip(shared))}");
    }

    [return: NotNullIfNotNull(nameof(path))]
    public static string[]? SplitPath(this string? path) => path?.Split('/');
}
