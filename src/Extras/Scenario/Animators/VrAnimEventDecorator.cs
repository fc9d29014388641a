using Vuro.ToolKit.Logging.Core;
using Vuro.ToolKit.Logging.Core.Interfaces;

namespace Vuro.ToolKit.AnimatorsTools;

/// <summary>Turns the events of its object's clips into events of the message bus, so that one clip can change many objects.</summary>
public sealed class VrAnimEventDecorator : Behaviour
{
    /// <summary>Carries the clip's event: its text names the object, its number the alpha, its whole number the frames.</summary>
    public const string TransparentEffectEvent = "AE_TransparentEffect";

    private static readonly ILog Log = LogFactory.CreateFor<VrAnimEventDecorator>();

    /// <summary>Logs each effect.</summary>
    public bool isTrace;

    /// <summary>Called by clips: the text names an object at or below this one, the whole number its picture.</summary>
    public void ReplaceTexture(AnimationEvent happened)
    {
        if (Transform.FindRecursive(happened.Text) is { } target)
            MessageBus.Dispatch(VrAnimReplaceTextures.ReplaceTextureEvent, happened.Int, target.Object);
    }

    /// <summary>Called by clips.</summary>
    public void TransparentEffect(AnimationEvent happened)
    {
        if (isTrace) Log.Debug("AE_TransparentEffect: object: {0}, alpha: {1}, frame count: {2}", happened.Text, happened.Float, happened.Int);
        MessageBus.Dispatch(TransparentEffectEvent, happened);
    }
}
