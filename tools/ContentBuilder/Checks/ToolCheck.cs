using Game;
using static Game.ChooseModePresenter;
using static Game.Palette;

namespace Vuro.ContentBuilder.Checks;

/// <summary>Every tool of the drawing screen has one row in its table, and all its files.</summary>
public sealed class ToolCheck(IReadOnlyList<DrawingTool> tools) : ContentCheck
{
    private const string Table = "DrawingTool.cs", Modes = "ChooseModePresenter.Mode.cs", Folder = "Resources/Painting/";

    public override void Check(ContentFiles all)
    {
        DemandOwnNumbers<Mode>(Modes);
        foreach (var mode in Enum.GetValues<Mode>().Where(m => m is not (Mode.None or Mode.All)))
        {
            DemandIn(Modes, BitOperations.IsPow2((int)mode), $"the number of the tool '{mode}' must be twice the one before it");
            DemandIn(Table, tools.Count(t => t.Mode == mode) == 1, $"the tool '{mode}' needs one row");
        }
        foreach (var tool in tools)
        {
            DemandIn(Table, tool.Panel is null or PanelType.Pencil or PanelType.Marker || tools.Count(t => t.Panel == tool.Panel) == 1,
                $"only one tool can have the panel '{tool.Panel}'");
            DemandIn(Table, !tool.HasColors || tool.Pen != "", $"the tool '{tool.Mode}' has colours and needs the name of its pen's drawing");
            DemandFiles($"the tool '{tool.Mode}'", tool.Files, all, Table);
            foreach (var (drawing, group) in tool.Groups)
                DemandIn(drawing, all.Read(drawing).Contains($"id=\"{group}\""), $"the tool '{tool.Mode}' needs a group '{group}'");
        }
        foreach (var path in new[] { "Brushes/", "Styles/", "Dynamics/" }.SelectMany(f => all.StartingWith(Folder + f)))
            DemandIn(path, tools.Any(t => t.Name == Path.GetFileNameWithoutExtension(path)), $"it belongs to no tool in {Table}");
    }
}
