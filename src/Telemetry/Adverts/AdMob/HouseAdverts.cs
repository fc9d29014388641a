namespace Vuro.ToolKit.AdvertisementService.AdMob.House;

/// <summary>Stands in for the SDK with plain adverts of the program's own, so that all that adverts do to the game can be tried.</summary>
public sealed class HouseAdverts : IMobileAds
{
    public bool TakesAnyUnit => true;

    public void SetRequestConfiguration(RequestConfiguration configuration) { }

    public void Initialize(Action<IReadOnlyDictionary<string, AdapterStatus>> completed) =>
        RoutineHelper.StartRoutine(RoutineHelper.WaitThenCallback(1, () => completed(new Dictionary<string, AdapterStatus>
        {
            ["House"] = new(AdapterState.Ready, "Adverts of the program's own", 0),
        })));

    public IBannerView CreateBanner(string unitId, AdSize size, BannerPosition position) => new HouseBanner(position);
    public IFullScreenView CreateInterstitial(string unitId) => new HousePage();
    public IFullScreenView CreateRewarded(string unitId) => new HousePage();
}
