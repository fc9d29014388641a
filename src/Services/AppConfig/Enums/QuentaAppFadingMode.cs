namespace Vuro.ToolKit.Enums;

/// <summary>How a full-screen fade runs.</summary>
public enum QuentaAppFadingMode { In = 0, InContinued = 1, Out = 2, OutContinued = 3 }
