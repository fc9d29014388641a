using System.Numerics;

namespace Workshop;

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
