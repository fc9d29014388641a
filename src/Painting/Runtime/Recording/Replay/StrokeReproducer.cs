namespace Vuro.ToolKit.Painting.Recording.PaintingStrokeRecorderInternal;

/// <summary>Moves a pointer again as it was moved before.</summary>
internal sealed class StrokeReproducer<T>(PaintingStrokeRecorder<T> recorder, List<StrokeRecord<T>> records, SceneObject target)
    : Reproducer(recorder, target) where T : class
{
    private int current;
    private bool changed = true, show;

    public override bool IsFinished => current >= records.Count && !show;
    public override float TimeNext => current + 1 < records.Count ? records[current + 1].Timestamp : TimeEnd;

    protected override void Advance(float time)
    {
        if (current >= records.Count)
        {
            if (show) Tell(false, default, null);
            return;
        }
        for (; current + 1 < records.Count && records[current + 1].Timestamp <= time; current++) changed = true;
        var record = records[current];
        if (current + 1 == records.Count)
        {
            if (!show) Tell(true, record.Ray, record.Data);
            current++;
        }
        // The pointer was lifted where frames are missing: its last place is shown once.
        else if (records[current + 1] is var next && next.Frame != record.Frame + 1) Tell(changed, record.Ray, record.Data);
        else Tell(true, InterpolateRay(record, next, time), record.Data);
    }

    private void Tell(bool isShown, Ray ray, T? data)
    {
        if (MainObject.IsAlive() && isShown)
            ray = new Ray(MainObject.Transform.TransformPoint(ray.Origin), MainObject.Transform.TransformDirection(ray.Direction));
        show = isShown;
        recorder.Update.Raise(isShown, ray, data);
        changed = false;
    }

    private static Ray InterpolateRay(StrokeRecord<T> record, StrokeRecord<T> next, float time)
    {
        var share = Numbers.Clamp01((time - record.Timestamp) / (next.Timestamp - record.Timestamp));
        var (from, to) = (record.Ray.Direction, next.Ray.Direction);
        var axis = Vector3.Cross(from, to);
        var angle = MathF.Atan2(axis.Length(), Vector3.Dot(from, to));
        if (axis.Length() > 1e-6f) from = Vector3.Transform(from, Quaternion.CreateFromAxisAngle(Vector3.Normalize(axis), angle * share));
        return new Ray(Vector3.Lerp(record.Ray.Origin, next.Ray.Origin, share), from);
    }
}
