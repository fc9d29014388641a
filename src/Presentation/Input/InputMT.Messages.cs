using Vuro.ToolKit.LegacyInput.Internal;

namespace Vuro.ToolKit.LegacyInput;

/// <content>Tells the objects under the pointer, in a fixed order.</content>
public sealed partial class InputMT
{
    private static SceneObject? previousHitObject, dragObject;

    private static void RefreshMouseEvents(SceneObject? hitObject)
    {
        var previous = previousHitObject.IsAlive() ? previousHitObject : null;
        var hit = hitObject.IsAlive() ? hitObject : null;
        previousHitObject = hit;
        if (hit != previous)
        {
            MessageUtility.Send(previous, OnMouseExitMT);
            MessageUtility.Send(hit, OnMouseEnterMT);
            MessageUtility.Broadcast(HighlightChangeNameOld, previous, hit);
            MessageUtility.Broadcast(HighlightChangeName, previous, hit);
        }
        MessageUtility.Send(hit, OnMouseOverMT);
        if (hit != null && GetMouseButtonDown(false))
        {
            dragObject = hit;
            MessageUtility.Send(hit, OnMouseDownMT);
        }

        if (!dragObject.IsAlive())
        {
            dragObject = null;
            return;
        }
        if (GetMouseButton(false))
        {
            MessageUtility.Send(dragObject, OnMouseDragMT);
            return;
        }
        var released = dragObject;
        if (released == hit && (mouseActivityDetected || !resetTracking)) MessageUtility.Send(released, OnMouseUpAsButtonMT);
        MessageUtility.Send(released, OnMouseUpMT);
        dragObject = null;
    }
}
