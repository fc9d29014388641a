namespace Vuro.Drawing.CameraManagement;

/// <content>Short forms that set everything and fly.</content>
public sealed partial class FocusOn
{
    /// <param name="size">The share of the free part that the objects fill.</param>
    /// <param name="noint">Does not keep clear of the interface.</param>
    /// <param name="nosafe">Does not keep clear of the device's cut-outs.</param>
    /// <param name="nochild">Measures the objects without what lies below them.</param>
    /// <param name="hpos">Shift to the right, in half widths of the view.</param>
    /// <param name="vpos">Shift upwards, in half heights of the view.</param>
    public void LookAt(float time = DefaultTime, float? size = null, bool noint = false, bool nosafe = false, bool nochild = false,
        float? hpos = null, float? vpos = null, params SceneObject[] objects)
    {
        Set(time, size, noint, nosafe, nochild, hpos, vpos);
        ObjectsForFocus = [.. objects];
        StartFlying();
    }

    /// <inheritdoc cref="LookAt(float, float?, bool, bool, bool, float?, float?, SceneObject[])"/>
    public void LookAt(Bounds bounds, float time = DefaultTime, float? size = null, bool noint = false, bool nosafe = false, bool nochild = false,
        float? hpos = null, float? vpos = null)
    {
        Set(time, size, noint, nosafe, nochild, hpos, vpos);
        StartFlying(bounds);
    }

    /// <summary>Only on big screens; tells whether it flies.</summary>
    /// <inheritdoc cref="LookAt(float, float?, bool, bool, bool, float?, float?, SceneObject[])"/>
    public bool LookAtBig(float time = DefaultTime, float size = DefaultSize, bool noint = false, bool nosafe = false, bool nochild = false,
        float hpos = 0, float vpos = 0, params SceneObject[] objects)
    {
        if (!IsSmallScreen) LookAt(time, size, noint, nosafe, nochild, hpos, vpos, objects);
        return !IsSmallScreen;
    }

    /// <inheritdoc cref="LookAtBig(float, float, bool, bool, bool, float, float, SceneObject[])"/>
    public bool LookAtBig(Bounds bounds, float time = DefaultTime, float size = DefaultSize, bool noint = false, bool nosafe = false,
        bool nochild = false, float hpos = 0, float vpos = 0)
    {
        if (!IsSmallScreen) LookAt(bounds, time, size, noint, nosafe, nochild, hpos, vpos);
        return !IsSmallScreen;
    }

    /// <summary>Only on small screens; tells whether it flies.</summary>
    /// <inheritdoc cref="LookAt(float, float?, bool, bool, bool, float?, float?, SceneObject[])"/>
    public bool LookAtSmall(float time = DefaultTime, float size = DefaultSize, bool noint = false, bool nosafe = false, bool nochild = false,
        float hpos = 0, float vpos = 0, params SceneObject[] objects)
    {
        if (IsSmallScreen) LookAt(time, size, noint, nosafe, nochild, hpos, vpos, objects);
        return IsSmallScreen;
    }

    /// <inheritdoc cref="LookAtSmall(float, float, bool, bool, bool, float, float, SceneObject[])"/>
    public bool LookAtSmall(Bounds bounds, float time = DefaultTime, float size = DefaultSize, bool noint = false, bool nosafe = false,
        bool nochild = false, float hpos = 0, float vpos = 0)
    {
        if (IsSmallScreen) LookAt(bounds, time, size, noint, nosafe, nochild, hpos, vpos);
        return IsSmallScreen;
    }

    private void Set(float time, float? size, bool noint, bool nosafe, bool nochild, float? hpos, float? vpos)
    {
        TransitionDuration = time;
        (UseUISpace, UseSafeArea, DontCheckChildInObjects) = (!noint, !nosafe, nochild);
        ObjectSpace = ObjectSpaceSmall = size ?? DefaultSize;
        HorizontalOffset = HorizontalOffsetSmall = hpos ?? 0;
        VerticalOffset = VerticalOffsetSmall = vpos ?? 0;
    }
}
