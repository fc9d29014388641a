namespace Vuro.ToolKit.Enums;

/// <summary>The brands that an app can be built for.</summary>
public enum QuentaAppBrand { VURO = 2, VUROOXEL = 20, BRIXTESSARO = 40, VUROOU = 50 }
