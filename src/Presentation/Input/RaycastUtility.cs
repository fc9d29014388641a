namespace Vuro.ToolKit.LegacyInput.Internal;

/// <summary>Finds what lies under the pointer.</summary>
internal sealed class RaycastUtility
{
    /// <summary>Lets elements of the interface hide what is behind them.</summary>
    public bool CheckTouchOverUI { get; set; }

    public InputMT.RaycastPreference Preference { get; set; }

    /// <summary>Asks the cameras under a point of the screen, the topmost first, until one hits something or hides the rest.</summary>
    public SceneObject? Raycast(Vector3 screenPosition)
    {
        if (CheckTouchOverUI && IsOverUI()) return null;
        var point = new Vector2(screenPosition.X, screenPosition.Y);
        for (var i = Camera.All.Count - 1; i >= 0; i--)
        {
            var camera = Camera.All[i];
            if (camera.TargetTexture != null || !camera.PixelRect.Contains(point)) continue;
            if (Raycast(camera.ScreenToRay(point), camera.CullingMask) is { } hit) return hit.Object;
            if (camera.Clear == CameraClear.Color) return null;
        }
        return null;
    }

    public Transform? Raycast(in Ray ray, int cullingMask, float distance = float.PositiveInfinity) => Preference switch
    {
        InputMT.RaycastPreference.Collider2D => Picking.RaycastFlat(ray, cullingMask, distance) ?? Picking.RaycastSolid(ray, cullingMask, distance),
        InputMT.RaycastPreference.Collider3D => Picking.RaycastSolid(ray, cullingMask, distance) ?? Picking.RaycastFlat(ray, cullingMask, distance),
        _ => Picking.Raycast(ray, cullingMask, distance),
    } is { } hit ? hit.Transform : null;

    private static bool IsOverUI()
    {
        if (Engine.Input.IsOverUI is not { } isOver) return false;
        if (isOver(PointerPoint.MouseId)) return true;
        foreach (var touch in Engine.Input.Touches)
            if (isOver(touch.FingerId))
                return true;
        return false;
    }
}
