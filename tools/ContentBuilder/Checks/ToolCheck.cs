using Game;
using static Game.ChooseModePresenter;
using static Game.Palette;

namespace Vuro.ContentBuilder.Checks;

/// <summary>Every tool of the drawing screen has one row in its table, and all its files.</summary>
public sealed class ToolCheck(IReadOnlyList<DrawingTool> tools) : ContentCheck
{
    private const string Table = "DrawingTool.cs", Folder = "Resources/Painting/";

    /// <summary>The colours and materials of all tools.</summary>
    public override bool Takes(SourceFile file) => file.Path == "Resources/DrawingSystemData.json";

    public override void Check(SourceFile file, ContentFiles all)
    {
        DemandOwnNumbers<Mode>("ChooseModePresenter.Mode.cs");
        foreach (var mode in Enum.GetValues<Mode>().Where(m => m is not (Mode.None or Mode.All)))
        {
            Demand(BitOperations.IsPow2((int)mode), $"the number of the tool '{mode}' must be twice the one before it");
            Demand(tools.Count(t => t.Mode == mode) == 1, $"the tool '{mode}' needs one row in {Table}");
        }
        foreach (var tool in tools)
        {
            Demand(tool.Panel is null or PanelType.Pencil or PanelType.Marker || tools.Count(t => t.Panel == tool.Panel) == 1,
                $"only one tool in {Table} can have the panel '{tool.Panel}'");
            Demand(!tool.HasColors || tool.Pen != "", $"the tool '{tool.Mode}' in {Table} has colours and needs the name of its pen's drawing");
            var missing = tool.Files.Where(f => !all.Contains(f)).ToList();
            Demand(missing.Count == 0, $"the tool '{tool.Mode}' in {Table} needs {string.Join(", ", missing)}");
            foreach (var (drawing, group) in tool.Groups)
                Demand(all.Read(drawing).Contains($"id=\"{group}\""), $"the tool '{tool.Mode}' needs a group '{group}' in {drawing}");
        }
        foreach (var path in all.Paths.Where(p => new[] { "Brushes/", "Styles/", "Dynamics/" }.Any(f => p.StartsWith(Folder + f))))
            Demand(tools.Any(t => t.Name == Path.GetFileNameWithoutExtension(path)), $"{path} belongs to no tool in {Table}");
    }
}
