using System.Collections;

namespace Vuro.ToolKit.CrossPromotion.Gallery;

/// <summary>What moves the row: taps on arrows and icons, fingers, and time.</summary>
internal sealed partial class GalleryScroll
{
    /// <summary>An offset that nobody sees.</summary>
    private const float Rest = 0.001f;

    // At most one at a time, a step in each frame.
    private IEnumerator? movement;
    private bool isSwipeScrolling, forceBannerSynchronization;

    // While a finger may still want to tap: what it holds up.
    private bool mayBeTap;
    private IEnumerator? interrupted;

    private float delta;
    private double arrowsTriggerTime, autoMoveTime;

    /// <summary>Nobody has touched anything for a while: the arrows may show that they are there.</summary>
    public event Action? ArrowsHinted;

    /// <summary>The gallery goes on by itself, to the left (-1) or to the right (1).</summary>
    public event Action<int>? MovedByItself;

    /// <summary>A finger or the mouse, in pixels; null once it is up.</summary>
    public delegate Vector2? Pointer();

    public void Step(float frameTime)
    {
        delta = frameTime;
        if (movement is { } running && !running.MoveNext() && movement == running) movement = null;
        if (movement == null && Index >= 0)
        {
            var size = MathF.Abs(Offset);
            Offset = MathF.CopySign(MathF.Max(size - delta * MathF.Max(options.IconRelaxationCurve.Evaluate(size), 0), 0), Offset);
            Glow = GlowAt(Index, Offset);
        }
        SlideBanner();
        RunTriggers();
    }

    /// <summary>One app to the left (-1) or to the right (1).</summary>
    public void MoveBy(int direction) => Begin(ScrollTo(Neighbour(Index, direction), direction));

    public void MoveTo(int index) => Begin(ScrollTo(index, DirectionBetween(Index, index)));

    /// <summary>A finger has come down somewhere; it may only want to tap.</summary>
    /// <param name="isOnBanner">It moves from one app to the next, and not the whole row.</param>
    /// <param name="unit">How many pixels are one app; 0 where there is no row to touch.</param>
    /// <param name="dragged">Called when it turns out to be more than a tap.</param>
    public void Touch(Pointer pointer, bool isOnBanner, float unit, Action dragged)
    {
        if (unit <= 0 || Index < 0 || totalSize <= 0 || totalProgress < 2 || pointer() is not { } start) return;
        var (isRefused, isSynchronised) = (false, false);
        if (isOnBanner && !options.SynchronizeBannersToIcons)
        {
            if (movement != null) return;
            isRefused = scrollBannerTime < 1 || scrollBannerTargetIndex != Index || MathF.Abs(Offset) > Rest;
            isSynchronised = !isRefused;
        }
        interrupted = isSwipeScrolling ? null : movement;
        movement = Drag();
        (mayBeTap, isSwipeScrolling, forceBannerSynchronization) = (true, true, isSynchronised);

        IEnumerator Drag()
        {
            var last = start;
            while (pointer() is { } place && Vector2.Distance(last = place, start) <= options.ScrollDragThreshold) yield return null;
            mayBeTap = false;
            var isTap = Vector2.Distance(last, start) <= options.ScrollDragThreshold;
            // A movement that goes on still counts from its own app.
            if (!isTap || interrupted == null) (Index, Offset) = Nearest(Index, Offset);
            if (isTap)
            {
                (movement, isSwipeScrolling) = (interrupted, false);
                yield break;
            }
            dragged();
            if (isRefused) yield break;
            ShowBannerInTheMiddle();
            var (from, before, speed) = (last.X, Offset, 0f);
            while (pointer() is { } place)
            {
                var previous = Offset;
                Offset = Clamp(Index, before - (place.X - from) / unit);
                if (delta > 0) speed = float.Lerp((Offset - previous) / delta, speed, Numbers.Clamp01(options.SwipeSpeedSmoothing));
                Glow = GlowAt(Index, Offset);
                yield return null;
            }
            movement = isOnBanner ? SwipeToNeighbour(speed) : Decelerate(speed);
        }
    }

    /// <summary>A button acts right when the finger leaves it.</summary>
    private void Begin(IEnumerator next)
    {
        if ((mayBeTap ? interrupted : movement) != null) return;
        (movement, mayBeTap, isSwipeScrolling, forceBannerSynchronization) = (next, false, false, false);
    }

    private IEnumerator ScrollTo(int target, int direction)
    {
        var previous = Index;
        if (totalProgress < 2) yield break;
        if (!options.UseInfiniteScroll) direction = target - previous;
        if (direction == 0) yield break;
        Index = target;
        var start = Offset + items[previous].Center - items[target].Center;
        if (direction < 0 && previous < target) start += totalSize;
        if (direction > 0 && target < previous) start -= totalSize;
        var (time, glow) = (0f, Glow);
        while (time < 1)
        {
            time = Advance(time, delta, options.ScrollDuration);
            Offset = start * (1 - Numbers.Clamp01(options.ScrollCurve.Evaluate(time)));
            Glow = GlowFor(time) * float.Lerp(glow, 1, time);
            yield return null;
        }
    }

    /// <param name="speed">Apps per second.</param>
    private IEnumerator Decelerate(float speed)
    {
        speed = Math.Clamp(speed, -options.SwipeSpeedLimit, options.SwipeSpeedLimit);
        while (MathF.Abs(speed) > options.SwipeSpeedThreshold)
        {
            var wanted = Offset + speed * delta;
            Offset = Clamp(Index, wanted);
            speed = MathF.CopySign(MathF.Max(MathF.Abs(speed) - options.SwipeDeceleration * delta, 0), speed);
            Glow = GlowAt(Index, Offset);
            if (Offset != wanted) break;
            yield return null;
        }
        (Index, Offset) = Nearest(Index, Offset);
        movement = Finish(0);
    }

    private IEnumerator SwipeToNeighbour(float speed)
    {
        var step = MathF.Abs(speed) > options.SwipeSpeedThreshold ? Math.Sign(speed)
            : MathF.Abs(Offset) > options.SwipeShiftThreshold / 2 ? Math.Sign(Offset)
            : 0;
        var next = Neighbour(Index, step);
        if (Offset * step >= 0 && next != Index)
        {
            Index = next;
            Offset -= step;
        }
        movement = Finish(speed);
        yield break;
    }

    /// <summary>Brings the app to the middle; after a fast swipe most of the way at once.</summary>
    private IEnumerator Finish(float speed)
    {
        ShowBannerInTheMiddle();
        var (time, start, power) = (0f, Offset, 1 / (MathF.Abs(speed) + 1));
        while (time < 1)
        {
            time = Advance(time, delta, options.ScrollDuration);
            Offset = start * (1 - MathF.Pow(Numbers.Clamp01(options.ScrollCurve.Evaluate(time)), power));
            Glow = GlowAt(Index, Offset);
            yield return null;
        }
        forceBannerSynchronization = false;
    }

    private void ShowBannerInTheMiddle()
    {
        if (forceBannerSynchronization) scrollBannerSourceIndex = scrollBannerTargetIndex = Index;
    }

    /// <summary>The banner follows the row, one slide after another.</summary>
    private void SlideBanner()
    {
        var isSwiping = movement != null && isSwipeScrolling;
        if (!isSwiping) forceBannerSynchronization = false;
        scrollBannerTime = Advance(scrollBannerTime, delta, options.ScrollDuration);
        if (scrollBannerTime < 1 || isSwiping) return;
        scrollBannerSourceIndex = scrollBannerTargetIndex;
        if (scrollBannerTargetIndex != Index) (scrollBannerTargetIndex, scrollBannerTime) = (Index, 0);
    }

    /// <summary>Somebody is busy: the time until it moves by itself begins anew.</summary>
    public void PostponeTriggers() => (arrowsTriggerTime, autoMoveTime) = (Later(options.ArrowsTriggerPeriod), Later(options.AutoMovePeriod));

    private double Later(float period) => period < 0 ? double.PositiveInfinity : now + period;

    private void RunTriggers()
    {
        if (movement != null) PostponeTriggers();
        if (now > arrowsTriggerTime)
        {
            arrowsTriggerTime = Later(options.ArrowsTriggerPeriod);
            if (totalProgress > 1) ArrowsHinted.Raise();
        }
        if (now <= autoMoveTime) return;
        autoMoveTime = Later(options.AutoMovePeriod);
        if (totalProgress > 1 && options.AutoMoveDirection != 0) MovedByItself.Raise(Math.Sign(options.AutoMoveDirection));
    }

    /// <summary>The next app that has come, on that side; the same one where there is none.</summary>
    private int Neighbour(int index, int direction)
    {
        if (index < 0 || direction == 0) return index;
        for (var next = index + direction; next != index; next += direction)
        {
            if (next < 0 || next >= items.Count)
            {
                if (!options.UseInfiniteScroll) return index;
                next = (next + items.Count) % items.Count;
                if (next == index) return index;
            }
            if (items[next].IsReady) return next;
        }
        return index;
    }

    /// <summary>A row with ends reaches from the middle of the first app that has come to that of the last.</summary>
    private float Clamp(int index, float offset)
    {
        if (options.UseInfiniteScroll) return offset;
        var (first, last) = (items.Find(static i => i.Scale > 0)!, items.FindLast(static i => i.Scale > 0)!);
        return Math.Clamp(offset, first.Center - items[index].Center, last.Center - items[index].Center);
    }

    /// <summary>The same place, counted from the app that is nearest to it.</summary>
    private (int Index, float Offset) Nearest(int index, float offset)
    {
        var place = Clamp(index, offset) + items[index].Center;
        if (options.UseInfiniteScroll) place -= totalSize * MathF.Floor(place / totalSize);
        for (var i = items.Count - 1; i >= 0; i--)
            if (items[i].Scale > 0 && items[i].Position <= place)
                return (i, place - items[i].Center);
        return (0, place - items[0].Center);
    }

    /// <summary>Full over an app, and gone half-way between two.</summary>
    private float GlowAt(int index, float offset)
    {
        if (index < 0 || totalSize <= 0) return 0;
        var (nearest, rest) = Nearest(index, offset);
        return items[nearest].Scale > 0 ? GlowFor(MathF.Abs(rest) / items[nearest].Scale) : 0;
    }

    private float GlowFor(float share) =>
        MathF.Pow(Numbers.Clamp01(MathF.Abs(share - 0.5f) * 2), options.BackGlowOpacityPower) * Appearance(1);
}
