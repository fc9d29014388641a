namespace Vuro.ToolKit.LegacyInput;

/// <summary>Reacts with one object of each kind; where none is named, with its own.</summary>
public sealed class ButtonSelectReaction : SelectReaction
{
    public SceneObject? scaleObj, animObj, alphaObj;

    private protected override IEnumerable<SceneObject?> ScaledObjects => [scaleObj];
    private protected override IEnumerable<SceneObject?> AnimatedObjects => [animObj];
    private protected override IEnumerable<SceneObject?> AlphaObjects => [alphaObj];
}
