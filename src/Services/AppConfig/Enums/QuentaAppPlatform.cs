namespace Vuro.ToolKit.Enums;

/// <summary>The running platform; the names are part of the names of settings assets.</summary>
public enum QuentaAppPlatform { editor = 0, ios = 8, android = 11, wsa = 18, tvos = 31 }
