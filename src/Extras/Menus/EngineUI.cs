using Vuro.ToolKit.Logging.Core.Interfaces;

namespace Vuro.ToolKit.StandardMenus;

/// <summary>Leaves menus where their templates have them: the order of their canvases decides which lies before which.</summary>
public sealed class EngineUIContainer(ILog log) : BaseUIContainer(log)
{
    protected override void AddMenuObject(SceneObject template, SceneObject menu) => OpenedMenus.Add(new OpenedMenu(template, menu));
}
