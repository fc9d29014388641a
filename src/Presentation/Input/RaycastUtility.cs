namespace Vuro.ToolKit.LegacyInput.Internal;

/// <summary>Finds what lies under the pointer.</summary>
internal sealed class RaycastUtility
{
    /// <summary>Lets elements of the interface hide the whole scene, wherever any finger is over one.</summary>
    public bool CheckTouchOverUI { get; set; }

    public SceneObject? Raycast(Vector3 screenPosition) =>
        CheckTouchOverUI && IsOverUI() ? null : TouchTarget.At(new Vector2(screenPosition.X, screenPosition.Y)).Thing;

    /// <summary>Any pointer is over an element of the interface.</summary>
    public static bool IsOverUI()
    {
        if (Engine.Input.IsOverUI is not { } isOver) return false;
        if (isOver(PointerPoint.MouseId)) return true;
        foreach (var touch in Engine.Input.Touches)
            if (isOver(touch.FingerId))
                return true;
        return false;
    }
}
