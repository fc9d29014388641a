/*
 * Edits the developer's own remote values and switches the sources of remote values on or off. The
 * editor page lists what IDebugRemoteClient holds and writes edits back to it, while a second page
 * asks for a new key and value, stores them and closes itself. The editor draws again whenever it
 * is shown, so the new value appears without a refresh. The switches are local preferences,
 * written through ConsoleChanges and read by SourceSwitches.
 */
using Vuro.ToolKit.Core.Configuration.Remote;
using Vuro.ToolKit.Preferences.Local;

namespace Vuro.ToolKit.DebugConsole.RemotePrefs;

[ConsoleCommand("Tools/Remotes Editor")]
public sealed class DebugRemotePrefsInspector : PageCommand<RemoteEditorViewBuilder>;

/// <summary>The developer's own remote values, and which sources may answer at all.</summary>
public sealed class RemoteEditorViewBuilder : ViewBuilder
{
    private readonly IDebugRemoteClient? client;
    private Category? list;

    public RemoteEditorViewBuilder(DeveloperConsole console, ConsoleChanges changes, IDebugRemoteClient? client = null) : base("Remotes Editor")
    {
        this.client = client;
        var actions = AddCategory("Actions");
        actions.AddButton("Delete Keys", "delete", () =>
        {
            client?.Reset();
            Draw();
        });
        actions.AddButton("Refresh", "action", Draw);
        actions.AddButton("Add New Remote", "action", () => console.Push(new AddRemoteValuesViewBuilder(console, client)));
        actions.AddText("What the game has read once at its start changes with the next start.");
        var sources = AddCategory("Remote clients");
        // Sorted by the number of the enum value, so renumbering Source would reorder the
        // checkboxes.
        foreach (var source in Enum.GetValues<Source>().Where(static s => s != Source.NoSource).OrderBy(static s => (int)s))
            sources.AddCheckbox(source.ToString(), () => new SourceSwitches().IsOn(source),
                isOn => changes.SetPreference(SourceSwitches.KeyOf(source), isOn ? "1" : "0"));
    }

    public override void BeforeShow() => Draw();

    private void Draw()
    {
        Remove(list);
        list = AddCategory("Changed remotes - " + Now);
        // Without a client the list is empty and no handler is made, which is why the handlers may
        // use client! below.
        foreach (var (key, value) in client?.GetKeysValues() ?? [])
            list.AddInput(key, Secrets.Hide(key, value), text =>
            {
                // An empty text deletes the key and is not stored as a value. The row itself stays
                // until the next Draw.
                if (text == "") client!.DeleteKey(key);
                else client!.SetValue(key, text);
            });
    }
}

/// <summary>Asks for a new value of the developer's.</summary>
public sealed class AddRemoteValuesViewBuilder : ViewBuilder
{
    /// <summary>
    /// Filled by the handlers of the two input rows, so Add uses the texts last entered there.
    /// </summary>
    private string key = "", value = "";

    public AddRemoteValuesViewBuilder(DeveloperConsole console, IDebugRemoteClient? client) : base("Add New Remote")
    {
        var category = AddCategory("");
        category.AddInput("Enter Key", "", text => key = text);
        category.AddInput("Enter Value", "", text => value = text);
        category.AddButton("Add", "action", () =>
        {
            // Stored before Pop, because closing this page makes the editor below draw its list
            // anew from the client.
            client?.SetValue(key, value);
            console.Pop();
            // The page that shows again has the latest line of the log below it.
            if (key == "") EngineLog.Warning("Nothing was added: a value needs a key.");
        });
    }
}

/// <summary>Which sources of remote values the developer left on; one preference for each.</summary>
public sealed class SourceSwitches : ISourceSwitches
{
    /// <summary>
    /// Writer and reader both get the name here, so they cannot drift apart; Source.DebugClient
    /// gives "DebugClient_ClientEnabled".
    /// </summary>
    public static string KeyOf(Source source) => source + "_ClientEnabled";

    /// <summary>
    /// A source without a stored preference counts as on, so deleting all preferences turns every
    /// source on again. Any stored number but 1 means off.
    /// </summary>
    public bool IsOn(Source source) => LocalPrefs.GetInt(KeyOf(source), 1) == 1;
}
