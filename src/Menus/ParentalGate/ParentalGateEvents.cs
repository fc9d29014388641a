using System.Text;
using Vuro.ToolKit.StandardMenus.ParentalGate.Enums;

namespace Vuro.ToolKit.StandardMenus.ParentalGate.Events;

public sealed class ParentalGateEvents : MenuEvents<ParentalGateEventArgs>
{
    public ParentalGateEvents() { }
    public ParentalGateEvents(Action<ParentalGateEventArgs>? closed, Action<ParentalGateEventArgs>? succeed) : base(closed, succeed) { }
}

/// <summary>What is known of a gate; it fills while the gate runs.</summary>
public sealed class ParentalGateEventArgs : MenuEventArgs
{
    public string Source = "";

    /// <summary>The task that was shown, which may be another than was asked for.</summary>
    public ParentalGateLogic Logic;

    public string Design = "";
    public ParentalGateCloseAction CloseAction;
    public int NumberOfAttempts;

    /// <summary>Of a gate that was passed, where the task has one to give: the age.</summary>
    public object? Answer;

    public override string ToString() => new StringBuilder()
        .AppendLine($"{nameof(Source)}: {Source}")
        .AppendLine($"{nameof(Logic)}: {Logic}")
        .AppendLine($"{nameof(Design)}: {Design}")
        .AppendLine($"{nameof(CloseAction)}: {CloseAction}")
        .AppendLine($"{nameof(NumberOfAttempts)}: {NumberOfAttempts}")
        .AppendLine($"{nameof(Answer)}: {Answer}")
        .ToString();
}
