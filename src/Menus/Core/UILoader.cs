namespace Vuro.ToolKit.StandardMenus;

/// <summary>What menus are made with.</summary>
public interface IUILoader
{
    SceneObject? Load(SceneObject template, MenuConfig config);
    void Destroy(SceneObject template);
}

public sealed class UILoader(IUIContainer container) : IUILoader
{
    public SceneObject? Load(SceneObject template, MenuConfig config) => container.Create(template, config);
    public void Destroy(SceneObject template) => container.Destroy(template);
}
