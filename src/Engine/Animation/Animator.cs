namespace Vuro.Engine;

/// <summary>
/// Moves the parts of its object by the states of a controller. When the object goes off and on, it begins anew with the
/// first state and without waiting triggers, but with the same flags and numbers. Without a controller the pose stays as it
/// is and there is no state. Parameters that the controller lacks are ignored.
/// </summary>
public sealed partial class Animator : AnimationPlayer
{
    [Stored] private AnimatorController? controller;
    private float[] parameters = [];
    private readonly Dictionary<AnimatorNode, StateBehaviour[]> behaviours = [];
    private Pose? pose;
    private Run current, next;
    private float blended, blendTime, tempo = 1;

    /// <summary>One run of a state.</summary>
    private struct Run(AnimatorNode? state, float time, ClipWrap wrap)
    {
        public readonly AnimatorNode? State = state;
        public readonly ClipWrap Wrap = wrap;
        public float Time = time;
    }

    /// <summary>Attaching one begins with its first state and the parameters' own values; none freezes the pose.</summary>
    public AnimatorController? Controller
    {
        get => controller is { IsAlive: true } ? controller : null;
        set
        {
            if (controller == value) return;
            LeaveAll();
            behaviours.Clear();
            controller = value;
            parameters = Graph?.StartValues() ?? [];
            pose = null;
        }
    }

    /// <summary>Of the whole machine; 0 freezes it, below 0 clips run backwards.</summary>
    [Stored] public float Speed { get; set; } = 1;

    private AnimatorGraph? Graph => Controller?.Graph;

    public bool IsInTransition => next.State != null;

    public AnimatorStateInfo CurrentState { get { Begin(); return InfoOf(current); } }

    /// <summary>The state to which a transition leads; "no state" outside transitions.</summary>
    public AnimatorStateInfo NextState => InfoOf(next);

    public AnimationClip? CurrentClip { get { Begin(); return current.State?.Clip; } }

    public AnimationClip? NextClip => next.State?.Clip;

    /// <summary>The number by which a name of a state or parameter is known; the same in every run of the program.</summary>
    public static int StringToHash(string name)
    {
        var hash = 2166136261;
        foreach (var letter in name) hash = (hash ^ letter) * 16777619;
        return (int)hash;
    }

    /// <summary>Jumps to a state; false when the controller has none of that name (or full path).</summary>
    /// <param name="normalizedTime">Where in the clip to begin, 0 to 1.</param>
    /// <param name="wrap">Counts for this run of the state instead of the clip's own mode.</param>
    public bool Play(string state, float normalizedTime = 0, ClipWrap wrap = ClipWrap.Default) =>
        Play(StringToHash(state), normalizedTime, wrap);

    public bool Play(int stateHash, float normalizedTime = 0, ClipWrap wrap = ClipWrap.Default)
    {
        if (Graph?.Find(stateHash) is not { } target) return false;
        Begin();
        var state = Enter(target, (next.State ?? current.State)!);
        next = default;
        current = new Run(state, normalizedTime * (state.Clip?.Length ?? 0), wrap);
        return true;
    }

    /// <summary>Goes on by some seconds and puts the parts in place at once.</summary>
    public void Evaluate(float seconds)
    {
        if (!Begin()) return;
        var (from, to) = (current, next);
        Advance(ref current, seconds);
        Advance(ref next, seconds);
        FindWay(seconds);
        WritePose();
        RaiseEvents(from, current);
        RaiseEvents(to, next);
    }

    private protected override void Advance(float seconds) => Evaluate(seconds * Speed);

    private protected override void TurnedOn()
    {
        base.TurnedOn();
        if (current.State != null || Graph is not { } graph) return;
        if (parameters.Length == 0) parameters = graph.StartValues();
        for (var i = 0; i < parameters.Length; i++)
            if (graph.IsTrigger(i))
                parameters[i] = 0;
    }

    private protected override void TurnedOff()
    {
        base.TurnedOff();
        if (!Object.IsActiveInHierarchy) LeaveAll();
    }

    /// <summary>Enters the first state, if that has not happened; false without one.</summary>
    private bool Begin()
    {
        if (current.State != null) return true;
        if (Graph?.Start is not { } start) return false;
        tempo = GetComponentInParent<MotionStyle>()?.Tempo ?? 1;
        current = new Run(Enter(start, null), 0, ClipWrap.Default);
        return true;
    }

    private void FindWay(float seconds)
    {
        if (next.State != null)
        {
            blended += MathF.Abs(seconds);
            if (blended < blendTime) return;
            current = next;
            next = default;
        }
        if (Speed == 0) return;
        var played = InfoOf(current).NormalizedTime;
        if (Speed < 0) played = 1 - played;
        foreach (var way in current.State!.Ways)
        {
            if (way.After > played || !Holds(way.When)) continue;
            foreach (var condition in way.When)
                if (Graph!.IsTrigger(condition.Parameter))
                    parameters[condition.Parameter] = 0;
            next = new Run(Enter(way.To, current.State), 0, ClipWrap.Default);
            blended = 0;
            blendTime = way.Blend;
            if (blendTime > 0) return;
            current = next;
            next = default;
            return;
        }
    }

    private bool Holds(AnimatorNode.Condition[] conditions)
    {
        foreach (var condition in conditions)
            if (!condition.Holds(parameters))
                return false;
        return true;
    }

    private void Advance(ref Run run, float seconds)
    {
        if (run.State != null) run.Time += seconds * run.State.Data.Speed * tempo;
    }

    private void WritePose()
    {
        if (pose == null)
        {
            pose = new Pose(Object, keepsRest: true);
            foreach (var node in Graph!.Nodes)
                if (node.Clip is { } clip)
                    pose.Bind(clip);
        }
        var share = next.State == null ? 0 : Numbers.Clamp01(blended / blendTime);
        share *= share * (3 - 2 * share);
        AddTo(pose, current, 1 - share);
        AddTo(pose, next, share);
        pose.Apply();
    }

    private static void AddTo(Pose pose, in Run run, float share)
    {
        if (share > 0 && run.State?.Clip is { } clip) pose.Add(clip, AnimationClip.WrapTime(run.Time, clip.Length, WrapOf(run)), share);
    }

    private static ClipWrap WrapOf(in Run run) => run.Wrap != ClipWrap.Default ? run.Wrap : run.State!.Clip!.Wrap;

    private void RaiseEvents(in Run before, in Run now)
    {
        if (now.State?.Clip is { Events.Length: > 0 } clip && before.State == now.State)
            clip.RaiseEvents(Object, before.Time, now.Time, WrapOf(now));
    }

    private AnimatorStateInfo InfoOf(in Run run)
    {
        if (run.State is not { } state) return default;
        var length = state.Clip?.Length ?? 0;
        var speed = MathF.Abs(state.Data.Speed * tempo);
        return new AnimatorStateInfo(state.PathHash, state.Tag, speed > 0 ? length / speed : length, length > 0 ? run.Time / length : 1);
    }
}
