namespace Vuro.ToolKit.Painting.Recording;

/// <summary>Remembers one side of how a painting came to be, so that it can be shown again.</summary>
public interface IPaintingRecorder : IDisposable
{
    /// <summary>Gives the time in seconds under which everything is noted.</summary>
    Func<float> Clock { get; }

    /// <summary>When the first thing happened; NaN when nothing did.</summary>
    float TimeStart { get; }

    /// <summary>When the last thing happened; NaN when nothing did.</summary>
    float TimeEnd { get; }

    /// <summary>The time of each thing that happened.</summary>
    IEnumerable<float> Timestamps { get; }

    /// <summary>Shows it again on another object.</summary>
    IPaintingReproducer GetReproducer(SceneObject target);
}
