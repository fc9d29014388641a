namespace Vuro.ToolKit.LegacyInput;

/// <summary>Reacts with several objects of each kind; where none is named, with its own.</summary>
public sealed class ButtonSelectReaction2 : SelectReaction
{
    public List<SceneObject> scaleObjects = [], animObjects = [], alphaObjects = [];

    private protected override IEnumerable<SceneObject?> ScaledObjects => scaleObjects;
    private protected override IEnumerable<SceneObject?> AnimatedObjects => animObjects;
    private protected override IEnumerable<SceneObject?> AlphaObjects => alphaObjects;
}
