namespace Vuro.ToolKit.StandardMenus;

/// <summary>Tells when its menu is gone.</summary>
public sealed class UIContainerSpy : Behaviour
{
    public event Action<SceneObject>? OnClosed;

    protected override void OnDestroy() => OnClosed?.Invoke(Object);
}
