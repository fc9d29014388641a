namespace Vuro.ToolKit.AdvertisementService.Models.Remotes;

/// <summary>A key of the toolkit about adverts.</summary>
public sealed class AdvertisementAnalyticsKey(string action) : KwilAnalyticsKey(AdKeys.Topic, action);
