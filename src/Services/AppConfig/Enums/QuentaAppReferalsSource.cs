namespace Vuro.ToolKit.Enums;

/// <summary>What led to a store link; the names are written into it.</summary>
public enum QuentaAppReferalsSource { Push = 0, Cross = 1, Other = 5 }
