namespace Vuro.ToolKit.Firebase;

/// <summary>Whether the parts of the system that Firebase needs can be used.</summary>
public enum DependencyStatus { Available = 0, Missing = 1, Failed = 2 }
