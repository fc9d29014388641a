namespace Vuro.ToolKit.AdvertisementService.Interfaces;

/// <summary>How far an advert has come; a destroyed one never comes back.</summary>
public enum AdEntityState { Created = 0, Loading = 1, Loaded = 2, Destroyed = 3 }
