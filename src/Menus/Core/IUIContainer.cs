namespace Vuro.ToolKit.StandardMenus;

/// <summary>Holds the open menus, at most one of each template.</summary>
public interface IUIContainer
{
    /// <summary>Lets a menu that was made elsewhere count until it is gone, so that later ones lie before it.</summary>
    void RegisterExternalMenu(SceneObject menuObject);

    void UnregisterExternalMenu(SceneObject menuObject);

    /// <summary>None while one of the same template is open.</summary>
    SceneObject? Create(SceneObject template, MenuConfig config);

    void Destroy(SceneObject template);
}
