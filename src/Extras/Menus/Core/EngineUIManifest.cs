namespace Vuro.ToolKit.StandardMenus;

public static class EngineUIManifest
{
    public const string EngineUI = "Settings/StandardMenus/EngineUIManifest";

    extension(StandardMenusManifest)
    {
        /// <summary>The manifest for menus on canvases. Templates may serve both kinds, so without one of its own it is that of the others.</summary>
        public static StandardMenusManifest LoadEngineUI() => Resources.Load<StandardMenusManifest>(EngineUI) ?? StandardMenusManifest.LoadMeshUI();
    }
}
