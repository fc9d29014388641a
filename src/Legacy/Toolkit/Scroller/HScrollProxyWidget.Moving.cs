using System.Collections;

namespace Vuro.ToolKit.Legacy;

/// <content>Moves the row to its rest.</content>
public sealed partial class HScrollProxyWidget
{
    /// <summary>In seconds. Steps may take no time at all, but a row that runs along has to stay in sight.</summary>
    private const float LeastInterval = 0.1f;

    // A step cannot be stopped, and nothing else is heard meanwhile; a settling row can be caught.
    private bool _tapLock, _moveItems, _smoothMoving;
    private float targetX;

    /// <summary>Goes on by some items.</summary>
    /// <param name="moveType">0 counts from the present item, and anything else from where the row is right now.</param>
    public void MoveItems(int countItem, float timeInSecond, int moveType)
    {
        if (_smoothMoving || _moveItems || countItem == 0 || !Object.IsActiveInHierarchy) return;
        _tapLock = _moveItems = _smoothMoving = true;
        targetX = moveType != 0 ? Transform.LocalPosition.X + countItem * _itemWFull : (countItem + CurrentItem) * _itemWFull;
        MessageBus.Dispatch(TapNavItemEvent, CurrentItem, countItem);
        // Who was told may have switched the row off.
        if (_moveItems) Step(targetX, timeInSecond, settings.moving.Ease);
    }

    /// <summary>A row that goes off in the middle of a move or a press has arrived, and can move again when it is back.</summary>
    protected override void OnDisable()
    {
        StopAllRoutines();
        if (_itemWFull > 0) PlaceAt(_smoothMoving || _moveItems ? targetX : CurrentItem * _itemWFull);
        _tapLock = _moveItems = _smoothMoving = isPressed = false;
    }

    private void Settle(float target, float seconds)
    {
        _smoothMoving = true;
        targetX = target;
        StartRoutine(Move(target, seconds, settings.moving.Ease, canStop: true));
    }

    private void Step(float target, float seconds, Func<float, float> ease)
    {
        _tapLock = _moveItems = _smoothMoving = true;
        targetX = target;
        StartRoutine(Move(target, seconds, ease, canStop: false));
    }

    private IEnumerator Move(float end, float seconds, Func<float, float> ease, bool canStop)
    {
        var start = Transform.LocalPosition.X;
        for (var t = 0f; t < 1;)
        {
            yield return null;
            if (canStop && !_smoothMoving) yield break;
            t = seconds > 0 ? t + Time.SmoothDelta / seconds : 1;
            var next = start + (end - start) * ease(MathF.Min(t, 1));
            if ((next - end) * (end - start) <= 0)
            {
                PlaceAt(next);
                continue;
            }
            // Beyond the end it turns back in two short steps.
            PlaceAt((Transform.LocalPosition.X + end) / 2);
            yield return null;
            break;
        }
        if (canStop && !_smoothMoving) yield break;
        PlaceAt(end);
        _tapLock = _moveItems = _smoothMoving = false;
        if (settings.sendMoveFinishedEvent) MessageBus.Dispatch(MoveFinishedEvent);
    }

    private IEnumerator RunAlong(int direction)
    {
        var moving = settings.moving;
        var interval = MathF.Max(moving.minTime, LeastInterval);
        var speed = UnitsPerPixel * settings.scaleLongTapVelocity * _itemWFull * direction / interval;
        MessageBus.Dispatch(LongTapNavItemEvent, CurrentItem, direction);
        for (var passed = 0f; isPressed;)
        {
            yield return null;
            PlaceAt(Transform.LocalPosition.X + speed * Time.Delta);
            passed += Time.Delta;
            if (passed < interval) continue;
            passed -= interval;
            MessageBus.Dispatch(LongTapNavItemEvent, CurrentItem, direction);
        }
        MessageBus.Dispatch(LongTapNavItemEvent, CurrentItem, direction);
        Step((CurrentItem + direction) * _itemWFull, moving.minTime + moving.stepTime, static t => 1 - (1 - t) * (1 - t));
    }

    private void PlaceAt(float x) => Transform.LocalPosition = Transform.LocalPosition with { X = x };
}
