namespace Vuro.ToolKit.Scenario.Commands;

/// <summary>Lets scripts call a component's method by name with "send": one without parameters, or with one text.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class ScriptMessageAttribute : Attribute;
