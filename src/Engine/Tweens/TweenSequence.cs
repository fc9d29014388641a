namespace Vuro.Engine;

/// <summary>Pauses and moves, one after another, that stand wherever they are told to; nothing runs by itself.</summary>
public sealed class TweenSequence
{
    private readonly List<Move> moves = [];

    /// <summary>Seconds.</summary>
    public double Duration { get; private set; }

    private sealed class Move
    {
        public required Transform Target;
        public required Vector3 To;
        public required double Start, Duration;
        public required Ease Ease;
        public required Curve? Curve;
        public required float Arc;

        /// <summary>Where the object was when its turn came for the first time.</summary>
        public Vector3? From;

        /// <summary>It has arrived, and others may move the object on.</summary>
        public bool IsDone;
    }

    public void AppendPause(double seconds) => Duration += seconds;

    /// <summary>Moves an object to a place in the world, from where it is then.</summary>
    /// <param name="arc">How high above the straight way its middle lies, as in a jump.</param>
    public void AppendMove(Transform target, Vector3 to, double seconds, Ease ease = Ease.Unset, Curve? curve = null, float arc = 0)
    {
        moves.Add(new Move { Target = target, To = to, Start = Duration, Duration = seconds, Ease = ease, Curve = curve, Arc = arc });
        Duration += seconds;
    }

    /// <summary>Puts all objects where they are at that time.</summary>
    public void Seek(double time)
    {
        for (var i = moves.Count - 1; i >= 0; i--)
            if (moves[i] is { From: { } from, Target.IsAlive: true } undone && undone.Start > time)
            {
                undone.Target.Position = from;
                undone.IsDone = false;
            }
        foreach (var move in moves)
        {
            if (move.Start > time || !move.Target.IsAlive) continue;
            var start = move.From ??= move.Target.Position;
            var share = move.Duration > 0 ? (float)Math.Min((time - move.Start) / move.Duration, 1) : 1;
            if (move.IsDone && share >= 1) continue;
            move.IsDone = share >= 1;
            var way = Easing.Evaluate(move.Ease, share, move.Curve);
            move.Target.Position = start + (move.To - start) * way + new Vector3(0, move.Arc * 4 * way * (1 - way), 0);
        }
    }

    /// <summary>Leaves all objects where they are and lets go of them.</summary>
    public void Kill() => moves.Clear();
}
