namespace Vuro.ToolKit.AdvertisementService.Models;

/// <summary>From which age on an advert may be seen.</summary>
public enum DigitalContentLabel { G = 3, PG = 7, T = 12 }
