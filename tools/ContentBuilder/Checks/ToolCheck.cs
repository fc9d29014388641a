using Game;
using static Game.ChooseModePresenter;
using static Game.Palette;

namespace Vuro.ContentBuilder.Checks;

/// <summary>Every tool of the drawing screen has one row in its table, and all its files.</summary>
public sealed class ToolCheck(IReadOnlyList<DrawingTool> tools, ProgramText program) : ContentCheck
{
    private const string Table = "DrawingTool.cs", Modes = "ChooseModePresenter.Mode.cs", Folder = "Resources/Painting/";

    public override void Check(ContentFiles all)
    {
        DemandOwnNumbers<Mode>(Modes, program);
        ContentException.Gather(Enum.GetValues<Mode>().Where(m => m is not (Mode.None or Mode.All)), CheckMode);
        ContentException.Gather(tools, tool => CheckTool(tool, all));
        ContentException.Gather(new[] { "Brushes/", "Styles/", "Dynamics/" }.SelectMany(f => all.StartingWith(Folder + f)), path =>
            DemandIn(path, tools.Any(t => t.Name == Path.GetFileNameWithoutExtension(path)), $"it belongs to no tool in {Table}"));
    }

    private void CheckMode(Mode mode)
    {
        if (!BitOperations.IsPow2((int)mode)) throw program.Mistake($"the number of the tool '{mode}' must be twice the one before it", Modes, $"{mode} =");
        var rows = tools.Count(t => t.Mode == mode);
        if (rows != 1) throw program.Mistake($"the tool '{mode}' needs one row", Table, rows == 0 ? "All" : $"Mode.{mode}");
    }

    private void CheckTool(DrawingTool tool, ContentFiles all)
    {
        if (tool.Panel is not (null or PanelType.Pencil or PanelType.Marker) && tools.Count(t => t.Panel == tool.Panel) > 1)
            throw MistakeIn($"only one tool can have the panel '{tool.Panel}'");
        if (tool.HasColors && tool.Pen == "") throw MistakeIn($"the tool '{tool.Mode}' has colours and needs the name of its pen's drawing");
        DemandFiles($"the tool '{tool.Mode}'", tool.Files, all, MistakeIn);
        ContentException.Gather(tool.Groups, g => DemandIn(g.Drawing, all.Read(g.Drawing).Contains($"id=\"{g.Group}\""), $"the tool '{tool.Mode}' needs a group '{g.Group}'"));

        ContentException MistakeIn(string mistake) => program.Mistake(mistake, Table, $"Mode.{tool.Mode}");
    }
}
