namespace Vuro.ToolKit.Enums;

/// <summary>The store that a build is made for; std is none in particular.</summary>
public enum QuentaAppStore { std = 1, apple = 2, google = 3, amazon = 5, appletv = 4, huawei = 6 }
