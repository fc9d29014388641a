namespace Vuro.ToolKit.StandardMenus;

/// <summary>Lets no label of a group grow larger than the smallest of them.</summary>
public sealed class UniversalTextAdaptiveSize : Behaviour
{
    private const float LargestSize = 500;

    public SceneObject?[] TextSceneObjects = [];

    protected override void Start()
    {
        var labels = TextSceneObjects.Where(static o => o.IsAlive()).Select(static o => o!.GetComponent<Label>()).OfType<Label>().ToList();
        var common = labels.Select(static l => l.FontSize).Append(LargestSize).Min();
        foreach (var label in labels) label.LargestSize = common;
    }
}
