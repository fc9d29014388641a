using Vuro.ToolKit.Logging.Core.Interfaces;

namespace Vuro.ToolKit.StandardMenus.ParentalGate.Service;

/// <summary>The entries of a group of the manifest that are of use. Each is looked at when it may be needed, since that builds its template.</summary>
/// <param name="plural">What the log calls all of them.</param>
/// <param name="faultOf">What is wrong with a template; none if it can be used.</param>
internal sealed class UsableTemplates<T>(MenuGroup<T> group, string name, string plural, ILog log, Func<SceneObject, string?> faultOf) where T : MenuEntry
{
    private readonly List<T> entries = [.. group.MenuList];

    /// <summary>Nothing is left to look for, and the log has told it.</summary>
    public bool IsEmpty { get; private set; }

    public IEnumerable<T> All => entries.ToList().Where(e => Find(other => other == e) != null);

    /// <summary>The first that fits.</summary>
    public T? Find(Predicate<T> fits)
    {
        while (entries.Find(fits) is { } entry)
        {
            if (FaultOf(entry) is not { } fault) return entry;
            log.Error($"{name} MenuEntry '{entry.Design}' {fault}");
            entries.Remove(entry);
        }
        if (entries.Count > 0 || IsEmpty) return null;
        IsEmpty = true;
        log.Error($"No valid ParentalGate {plural} were defined!");
        return null;
    }

    private string? FaultOf(T entry) => entry.Load() is { } template ? faultOf(template) : "has no template";
}
