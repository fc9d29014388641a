namespace Vuro.Drawing.TimelineExtensions;

/// <summary>Strings the moves of a track together. The targets' places are read once, at the first frame.</summary>
/// <param name="putBack">Leaves the object where it was at the start.</param>
public sealed class TweenMixerBehaviour(bool putBack = false) : TimelineMixer
{
    private TweenSequence? sequence;
    private (Transform Moving, Vector3 Place)? start;

    protected override void OnFrame(SceneObject? binding, IReadOnlyList<TimelineBehaviour> inputs, double time)
    {
        if (!binding.IsAlive() || inputs.Count == 0) return;
        start ??= (binding.Transform, binding.Transform.LocalPosition);
        sequence ??= Build(binding.Transform, inputs);
        sequence.Seek(time);
    }

    protected override void OnGraphStop()
    {
        sequence?.Kill();
        sequence = null;
        if (putBack && start is { Moving.IsAlive: true } from) from.Moving.LocalPosition = from.Place;
        start = null;
    }

    private static TweenSequence Build(Transform moving, IReadOnlyList<TimelineBehaviour> inputs)
    {
        var moves = new TweenSequence();
        for (var i = 0; i < inputs.Count; i++)
        {
            var input = (TweenBehaviour)inputs[i];
            if (!input.Target.IsAlive()) continue;
            moves.AppendPause(input.TimeStart - (i == 0 ? 0 : ((TweenBehaviour)inputs[i - 1]).TimeEnd));
            moves.AppendMove(moving, input.Target.Transform.Position, input.TimeEnd - input.TimeStart, input.TypeOfEase, input.CustomAnimationCurve, input.Arc);
        }
        return moves;
    }
}
