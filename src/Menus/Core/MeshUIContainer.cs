using Vuro.ToolKit.Logging.Core.Interfaces;

namespace Vuro.ToolKit.StandardMenus;

/// <summary>Stacks menus along the camera's view, each nearer than the one before.</summary>
public sealed class MeshUIContainer(StandardMenusManifest manifest, ILog log) : BaseUIContainer(log)
{
    private readonly MeshUIPositioning positioning = manifest.MeshUIPositioningSettings;

    protected override void AddMenuObject(SceneObject template, SceneObject menu)
    {
        var depth = OpenedMenus.FindLast(static m => m.MenuObject.IsAlive)?.MenuObject is { } last ? last.Transform.Position.Z - positioning.ShiftZ : BaseZ;
        menu.Transform.Position = menu.Transform.Position with { Z = depth };
        OpenedMenus.Add(new OpenedMenu(template, menu));
    }

    private float BaseZ =>
        positioning.UseMainCameraPositioning && Camera.Main is { } camera
            ? camera.Transform.Position.Z + camera.Far - positioning.ShiftZ
            : positioning.BaseZ;
}
