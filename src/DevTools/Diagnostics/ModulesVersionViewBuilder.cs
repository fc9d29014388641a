/*
 * Shows the versions of libraries and engine packages on a console page, and logs or shares them
 * as text. FetchAndDraw reads both lists from VersionCollector and rebuilds their categories,
 * before each showing and on Refresh. Report is put together from the same fields at each use, so
 * it matches what was last drawn.
 */
using Vuro.ToolKit.PackagesVersionsCollector;

namespace Vuro.ToolKit.DebugConsole.Features.ModulesVersion;

[ConsoleCommand("Tools/Modules Inspector")]
public sealed class ModulesVersionInspector : PageCommand<ModulesVersionViewBuilder>;

/// <summary>What the program is built with.</summary>
public sealed class ModulesVersionViewBuilder : ViewBuilder
{
    private static readonly ILog Log = LogFactory.CreateFor<ModulesVersionViewBuilder>();

    private IReadOnlyList<PackageVersion> libraries = [], packages = [];
    private Category? libraryList, packageList;

    public ModulesVersionViewBuilder(DeveloperConsole console) : base("Modules Inspector")
    {
        Share = () => console.Share(Report);
        var actions = AddCategory("Actions");
        // VersionCollector keeps its lists once read, so a refresh normally changes only the time
        // in the headings.
        actions.AddButton("Refresh", "action", FetchAndDraw);
        actions.AddButton("Log", "action", () => Log.Debug(Report));
    }

    private string Report => DeviceSummary.Above(["Library packages:", .. libraries.Select(static l => l.ToString()), "", "Engine packages:", .. packages.Select(static p => p.ToString())]);

    public override void BeforeShow() => FetchAndDraw();

    private void FetchAndDraw()
    {
        (libraries, packages) = (VersionCollector.LibraryVersions, VersionCollector.PackagesVersions);
        // AddCategory appends, so without removing the old categories each refresh would add two
        // more. At the first draw both are null, which Remove ignores.
        Remove(packageList);
        Remove(libraryList);
        packageList = AddCategory("Engine modules " + Now);
        libraryList = AddCategory("Library modules " + Now);
        // No handler is given, which makes the rows read-only.
        foreach (var library in libraries) libraryList.AddInput(library.Name, library.Version);
        foreach (var package in packages) packageList.AddInput(package.Name, package.Version);
    }
}
