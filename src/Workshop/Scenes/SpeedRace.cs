using System.Collections;
using System.Diagnostics;
using System.Numerics;

namespace Workshop;

/// <summary>
/// Lets the lanes paint the same stroke one after the other and measures whole frames, from the first update until the
/// picture is there. Its object comes first in the scene, so that its update does.
/// </summary>
public sealed class SpeedRace : Behaviour
{
    private const int WarmUp = 30, Measured = 150;

    /// <summary>As many places as a quick mouse tells of in a frame.</summary>
    private const int PlacesInFrame = 8;

    private static readonly Texture2D Pixel = new(1, 1);

    public List<SpeedLane> Lanes { get; } = [];
    public Label Result = null!;
    private int lane, frame;
    private bool isFirst;
    private long start;

    public void Begin()
    {
        (lane, frame, isFirst) = (0, 0, true);
        foreach (var one in Lanes) one.Times.Clear();
        Show();
    }

    protected override void Start()
    {
        Begin();
        StartRoutine(Watch());
    }

    protected override void Update()
    {
        start = Stopwatch.GetTimestamp();
        if (lane == Lanes.Count) return;
        for (var i = 0; i < PlacesInFrame; i++)
        {
            Lanes[lane].GoTo(PlaceAt(frame + i / (float)PlacesInFrame), isFirst);
            isFirst = false;
        }
        Lanes[lane].EndFrame();
    }

    /// <summary>Round and round, 65 pixels in a frame.</summary>
    private static Vector2 PlaceAt(float frame)
    {
        var (sin, cos) = MathF.SinCos(frame * 0.5f);
        return new Vector2(cos * 130 + MathF.Sin(frame * 0.03f) * 30, sin * 130);
    }

    private IEnumerator Watch()
    {
        while (true)
        {
            yield return Wait.EndOfFrame;
            if (lane == Lanes.Count) continue;
            // Only who reads the picture waits until it is there.
            Graphics.ReadPixels(null, new Rect(0, 0, 1, 1), Pixel);
            if (frame >= WarmUp) Lanes[lane].Times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            if (++frame < WarmUp + Measured) continue;
            (lane, frame, isFirst) = (lane + 1, 0, true);
            Show();
        }
    }

    private void Show()
    {
        Result.Text = string.Join("     ", Lanes.Select(static l =>
            l.Median is { } median ? FormattableString.Invariant($"{l.Name}: {median:0.0} ms ({l.Slow:0.0})") : l.Name));
        if (lane == Lanes.Count) EngineLog.Message($"A frame of painting took: {Result.Text}");
    }
}

/// <summary>A place where one way of painting shows how quick it is.</summary>
/// <param name="Name">What paints.</param>
/// <param name="GoTo">Leads the brush to a place, in pixels of the screen from the lane's middle; true at the start of a stroke.</param>
/// <param name="EndFrame">Comes after all places of a frame.</param>
public sealed record SpeedLane(string Name, Action<Vector2, bool> GoTo, Action EndFrame)
{
    /// <summary>What each frame took, in milliseconds.</summary>
    public List<double> Times { get; } = [];

    public double? Median => Times.Count == 0 ? null : Times.Order().ElementAt(Times.Count / 2);

    /// <summary>What only one frame in twenty exceeded.</summary>
    public double? Slow => Times.Count == 0 ? null : Times.Order().ElementAt(Times.Count * 19 / 20);
}
