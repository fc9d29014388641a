using Vuro.ToolKit.DebugConsole;

namespace Vuro.Drawing.SafeArea.Debugging;

[ConsoleCommand("Tools/Draw Safe Area")]
public sealed class SafeAreaDrawCommand : PageCommand<SafeAreaDrawViewBuilder>;

/// <summary>Puts the overlay over the picture, changes it and takes it away.</summary>
public sealed class SafeAreaDrawViewBuilder : ViewBuilder
{
    private readonly SafeAreaDrawData data = new();

    public SafeAreaDrawViewBuilder(ConsoleChanges changes) : base("Draw Safe Area")
    {
        changes.Undoing += Destroy;
        var category = AddCategory("");
        category.AddCheckbox("Cutouts", () => data.IsDrawCutouts, isOn => data.IsDrawCutouts = isOn);
        category.AddCheckbox("Safe area", () => data.IsDrawSafeArea, isOn => data.IsDrawSafeArea = isOn);
        category.AddCheckbox("Text", () => data.IsDrawText, isOn => data.IsDrawText = isOn);
        category.AddButton("Create/Update", "action", CreateOrUpdate);
        category.AddButton("Destroy", "delete", Destroy);
    }

    private static SafeAreaDrawer? Drawer => Scenes.Find(SafeAreaDrawer.ObjectName)?.GetComponent<SafeAreaDrawer>();

    private void CreateOrUpdate()
    {
        if (Drawer is { } shown) shown.UpdateData(data.IsDrawCutouts, data.IsDrawSafeArea, data.IsDrawText);
        else new SceneObject(SafeAreaDrawer.ObjectName).AddComponent<SafeAreaDrawer>().Initialize(data.IsDrawCutouts, data.IsDrawSafeArea, data.IsDrawText);
    }

    private static void Destroy() => EngineObject.Destroy(Drawer?.Object);
}

/// <summary>What the overlay shows.</summary>
public sealed class SafeAreaDrawData
{
    public bool IsDrawCutouts = true, IsDrawSafeArea = true, IsDrawText = true;
}
