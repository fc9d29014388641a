using Vuro.ToolKit.Logging.Core.Interfaces;

namespace Vuro.ToolKit.StandardMenus;

/// <summary>Leaves menus where their templates have them: the order of their canvases decides which lies before which.</summary>
public sealed class EngineUIContainer(ILog log) : BaseUIContainer(log)
{
    protected override void AddMenuObject(SceneObject? template, SceneObject menu) => OpenedMenus.Add(new OpenedMenu(template, menu));
}

public static class EngineUIManifest
{
    public const string EngineUI = "Settings/StandardMenus/EngineUIManifest";

    extension(StandardMenusManifest)
    {
        /// <summary>The manifest for menus on canvases. Templates may serve both kinds, so without one of its own it is that of the others.</summary>
        public static StandardMenusManifest LoadEngineUI() => Resources.Load<StandardMenusManifest>(EngineUI) ?? StandardMenusManifest.LoadMeshUI();
    }
}

/// <summary>A background whose canvas stretches it; only the title has to be put onto its band.</summary>
public sealed class FullscreenDialogBackgroundEngineUI : FullscreenDialogBackgroundBase
{
    public Canvas? BackgroundCanvas;

    public override void UpdateLayout(Rect cameraRect)
    {
        if (HeaderText.Transform is { } title && HeaderBackground is { } band) title.Transform.LocalPosition = band.LocalPosition;
    }

    public override void UpdateSortingOrder(int sortingOrder)
    {
        if (BackgroundCanvas != null) BackgroundCanvas.SortingOrder = sortingOrder;
    }
}
