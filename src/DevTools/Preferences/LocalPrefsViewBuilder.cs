/*
 * Lists the local preferences on a console page, where each can be edited and all can be deleted.
 * FetchAndDraw reads them into entries, sorted by key, and rebuilds the list, before each showing
 * and after each button. Sharing uses entries too, so it gives the values as last fetched.
 */
using Vuro.ToolKit.Preferences.Local;

namespace Vuro.ToolKit.DebugConsole.LocalPreferences;

[ConsoleCommand("Tools/Local Prefs Inspector")]
public sealed class LocalPrefsInspector : PageCommand<LocalPrefsViewBuilder>;

/// <summary>All preferences of the toolkit, to be changed and deleted.</summary>
public class LocalPrefsViewBuilder : ViewBuilder
{
    private readonly ConsoleChanges changes;
    private List<KeyValue> entries = [];
    private Category? list;

    public LocalPrefsViewBuilder(DeveloperConsole console, ConsoleChanges changes, ConsoleSwitches switches) : base("Local Prefs Inspector")
    {
        this.changes = changes;
        Share = () => console.Share(DeviceSummary.Above(entries.Select(static e => $"{e.Key}: {e.Value}")));
        var actions = AddCategory("Actions");
        actions.AddButton("Refresh", "action", FetchAndDraw);
        actions.AddButton("Save/Flush", "action", () =>
        {
            LocalPrefs.Save(true);
            FetchAndDraw();
        });
        actions.AddButton("Delete All Keys", "delete", () =>
        {
            // Store comes after the deletion, so that what it writes is not deleted with the rest,
            // and the redraw comes last to show the outcome.
            changes.DeleteAllPreferences();
            switches.Store();
            FetchAndDraw();
        });
    }

    public override void BeforeShow() => FetchAndDraw();

    private void FetchAndDraw()
    {
        // Values pass through Secrets.Hide before they are kept, so the page and the shared text
        // both get its result.
        entries = [.. LocalPrefs.Keys().Order(StringComparer.Ordinal)
            .Select(static k => new KeyValue(k, Secrets.Hide(k, LocalPrefs.GetBy(k) ?? "")))];
        Remove(list);
        list = AddCategory("Local Prefs - " + Now);
        foreach (var (key, value) in entries)
            list.AddInput(key, value, text =>
            {
                // An edit does not touch entries; shared text shows it after the next fetch.
                changes.SetPreference(key, text);
                LocalPrefs.Save();
            });
    }
}
