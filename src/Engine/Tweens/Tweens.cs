namespace Vuro.Engine;

/// <summary>Short moves of an object that run by themselves, in game time, and end with the object.</summary>
public static class Tweens
{
    private static readonly WalkableList<Tween> Running = new();

    static Tweens()
    {
        GameLoop.Animate += Advance;
        StaticState.OnReset(static () =>
        {
            Running.Clear();
            GameLoop.Animate += Advance;
        });
    }

    /// <param name="done">Called once the object has arrived.</param>
    public static void Scale(Transform target, Vector3 to, float seconds, Action? done = null, Ease ease = Ease.Unset) =>
        Running.Add(new Tween(target, target.LocalScale, to, seconds, static (t, v) => t.LocalScale = v, done, ease));

    /// <inheritdoc cref="Scale"/>
    public static void LocalPosition(Transform target, Vector3 to, float seconds, Action? done = null, Ease ease = Ease.Unset) =>
        Running.Add(new Tween(target, target.LocalPosition, to, seconds, static (t, v) => t.LocalPosition = v, done, ease));

    /// <summary>Moves along x only and leaves the rest to others.</summary>
    /// <inheritdoc cref="Scale"/>
    public static void LocalX(Transform target, float to, float seconds, Action? done = null, Ease ease = Ease.Unset) =>
        Running.Add(new Tween(target, target.LocalPosition, new Vector3(to, 0, 0), seconds,
            static (t, v) => t.LocalPosition = t.LocalPosition with { X = v.X }, done, ease));

    /// <summary>Leaves the object where it is; nobody is told.</summary>
    public static void Stop(Transform target) =>
        Running.Walk(tween => { if (tween.Target == target) Running.Remove(tween); });

    private static void Advance() => Running.Walk(static tween => tween.Advance());

    private sealed class Tween(Transform target, Vector3 from, Vector3 to, float seconds, Action<Transform, Vector3> write, Action? done, Ease ease)
    {
        private float passed;

        public Transform Target => target;

        public void Advance()
        {
            passed += Time.Delta;
            var share = seconds > 0 ? MathF.Min(passed / seconds, 1) : 1;
            if (target.IsAlive) write(target, from + (to - from) * Easing.Evaluate(ease, share));
            else share = 1;
            if (share < 1) return;
            Running.Remove(this);
            if (target.IsAlive) done.Raise();
        }
    }
}
