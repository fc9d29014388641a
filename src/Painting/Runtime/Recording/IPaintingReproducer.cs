namespace Vuro.ToolKit.Painting.Recording;

/// <summary>Lets happen again what a recorder has noted. Time only runs forward.</summary>
public interface IPaintingReproducer : IDisposable
{
    /// <summary>Nothing more will happen.</summary>
    bool IsFinished { get; }

    /// <summary>When the next thing is due, or the end.</summary>
    float TimeNext { get; }

    /// <summary>NaN when nothing was recorded.</summary>
    float TimeStart { get; }

    float TimeEnd { get; }

    /// <summary>How far it has come.</summary>
    float Time { get; }

    SceneObject MainObject { get; }

    /// <summary>Catches up to a time; call it once a frame.</summary>
    void Reproduce(float time);
}
