using System.Collections;

namespace Vuro.ToolKit.CrossPromotion.Runtime;

/// <summary>One part of the motion that an icon or a banner brings along.</summary>
public interface IPromoAnimationItem
{
    bool isPlaying { get; }

    void SetFirstFrame();
    void Stop();

    /// <summary>The behaviour that plays it is gone.</summary>
    void OnDestroy();

    /// <summary>Done once the pose was seen by a whole frame.</summary>
    IEnumerator SetFirstFrameAsync();

    IEnumerator PlayAsync();
}
