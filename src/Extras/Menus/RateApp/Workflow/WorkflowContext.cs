using Vuro.ToolKit.StandardMenus.RateApp.Menu;

namespace Vuro.ToolKit.StandardMenus.RateApp.RatingWorkflow;

/// <summary>What is known while an answer is followed.</summary>
public sealed class WorkflowContext(RateAppEventArgs response)
{
    public RateAppEventArgs RateAppMenuResponse { get; } = response;

    /// <summary>Whether the last menu or gate was answered, and not closed.</summary>
    public bool Succeed { get; set; }

    /// <summary>The design of the menu that invited to tell others.</summary>
    public string ShareMenuType { get; set; } = "";
}
