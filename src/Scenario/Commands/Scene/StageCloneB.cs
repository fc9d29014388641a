namespace Vuro.ToolKit.Scenario.Commands;

using Vuro.ToolKit.Scenario.Stage;

/// <summary>As <see cref="StageClone"/>, but each copy goes by the name of its object and shows whenever the original shows.</summary>
[Stage("cloneB", Foldout = true, Usage = "LETTERS children ◆")]
public sealed class StageCloneB : StageClone
{
    public static new Stage Create(Stage? parent, ScenarioEntry? source) => new StageCloneB().Setup(parent, source);

    private protected override void Prepare(SceneObject clone, SceneObject template, SceneObject target)
    {
        clone.Name = target.Name;
        clone.AddComponent<Utils.CloneBDerivativeController>().Initialize(template);
    }
}
