namespace Vuro.ToolKit.Enums;

/// <summary>The store that a build is made for; std is none in particular.</summary>
public enum QuentaAppStore { std = 1, apple = 2, google = 3, amazon = 5, appletv = 4, huawei = 6 }

/// <summary>The running platform; the names are part of the names of settings assets.</summary>
public enum QuentaAppPlatform { editor = 0, ios = 8, android = 11, wsa = 18, tvos = 31 }

/// <summary>The brands that an app can be built for.</summary>
public enum QuentaAppBrand { VURO = 2, VUROOXEL = 20, BRIXTESSARO = 40, VUROOU = 50 }
