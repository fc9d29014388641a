using Vuro.ToolKit.Logging.Core.Interfaces;

namespace Vuro.ToolKit.StandardMenus;

/// <summary>Stacks menus along the camera's view, each nearer than the one before.</summary>
public sealed class MeshUIContainer(StandardMenusManifest manifest, ILog log) : BaseUIContainer(log)
{
    /// <summary>So many more menus have room before one that was made elsewhere.</summary>
    private const int MenusBefore = 10;

    private readonly MeshUIPositioning positioning = manifest.MeshUIPositioningSettings;

    private float BaseZ =>
        positioning.UseMainCameraPositioning && Camera.Main is { } camera
            ? camera.Transform.Position.Z + camera.Far - positioning.ShiftZ
            : positioning.BaseZ;

    protected override void AddMenuObject(SceneObject? template, SceneObject menu)
    {
        var next = OpenedMenus.FindLast(static m => m.MenuObject.IsAlive)?.MenuObject.Transform.Position.Z - positioning.ShiftZ;
        var depth = template != null ? next ?? BaseZ : MathF.Min(FindDepth(menu), next ?? float.PositiveInfinity);
        menu.Transform.Position = menu.Transform.Position with { Z = depth };
        OpenedMenus.Add(new OpenedMenu(template, menu));
    }

    /// <summary>Where the menu was put, or as far behind it as others need to be seen before it.</summary>
    private float FindDepth(SceneObject menu)
    {
        var depth = menu.Transform.Position.Z;
        return Camera.Main is { } camera ? MathF.Max(depth, camera.Transform.Position.Z + camera.Near + MenusBefore * positioning.ShiftZ) : depth;
    }
}
