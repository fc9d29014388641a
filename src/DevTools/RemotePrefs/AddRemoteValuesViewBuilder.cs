namespace Vuro.ToolKit.DebugConsole.RemotePrefs;

/// <summary>Asks for a new value of the developer's.</summary>
public sealed class AddRemoteValuesViewBuilder : ViewBuilder
{
    private string key = "", value = "";

    public AddRemoteValuesViewBuilder(DeveloperConsole console, IDebugRemoteClient? client) : base("Add New Remote")
    {
        var category = AddCategory("");
        category.AddInput("Enter Key", "", text => key = text);
        category.AddInput("Enter Value", "", text => value = text);
        category.AddButton("Add", "action", () =>
        {
            client?.SetValue(key, value);
            console.Pop();
        });
    }
}
