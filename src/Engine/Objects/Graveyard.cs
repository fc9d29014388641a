namespace Vuro.Engine;

/// <summary>Objects whose destruction was asked for; the end of each frame carries it out.</summary>
internal static class Graveyard
{
    private static readonly List<EngineObject> Waiting = [];
    private static readonly List<(EngineObject Target, double Due)> Later = [];

    public static void Add(EngineObject target) => Waiting.Add(target);

    public static void AddLater(EngineObject target, float delay) => Later.Add((target, Time.Now + delay));

    public static void Empty()
    {
        for (var i = Later.Count - 1; i >= 0; i--)
        {
            if (Later[i].Due > Time.Now) continue;
            EngineObject.Destroy(Later[i].Target);
            Later.RemoveAt(i);
        }
        // Last callbacks may destroy more, so the list can grow while it is walked.
        for (var i = 0; i < Waiting.Count; i++) Guard.Run(Waiting[i], static t => t.Release());
        Waiting.Clear();
    }

    internal static void Forget()
    {
        Waiting.Clear();
        Later.Clear();
    }
}
