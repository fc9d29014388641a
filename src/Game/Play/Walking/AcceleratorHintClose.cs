using Vuro.ToolKit.StandardMenus;

namespace Game;

/// <summary>Takes the panel that explains tilting away.</summary>
public sealed class AcceleratorHintClose : ButtonWidget
{
    public SceneObject menuToDestroy = null!;

    protected override void DoTouch() => AcceleratorHintController.Close(menuToDestroy);
}
