namespace Vuro.ToolKit.StandardMenus;

/// <summary>Where a menu appears. What is not set stays as the menu's template has it.</summary>
public class MenuConfig
{
    public static MenuConfig Empty => new();

    /// <summary>Of the menu's canvas.</summary>
    public int? SortingOrder { get; set; }

    /// <summary>None is the main camera.</summary>
    public Transform? ParentView { get; set; }

    /// <summary>In the world.</summary>
    public Vector3? Position { get; set; }

    public Vector3? Scale { get; set; }
}
