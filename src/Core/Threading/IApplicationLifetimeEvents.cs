namespace Vuro.ToolKit.Core.Engine;

/// <summary>What happens to the program as a whole.</summary>
public interface IApplicationLifetimeEvents
{
    /// <summary>True when the program is paused, false when it goes on.</summary>
    event Action<bool>? ApplicationPauseChanged;
}
