using _GAME.Common.Scripts.Advertisement;

namespace Game;

/// <summary>Makes a panel of pencils smaller where the cameras do not make room for the banner.</summary>
public sealed class AdvertisingPencilsSizeController : Behaviour
{
    public RectTransform pencils = null!;

    private AdvertisementHelper? advertisementHelper;

    private void Construct(AdvertisementHelper advertisementHelper) => this.advertisementHelper = advertisementHelper;

    protected override void Start()
    {
        var covered = (advertisementHelper?.BannerHeight ?? 0) * AdvertisementHelper.BannerSizeCoefficient;
        var free = 1 - covered / Screen.Height;
        pencils.Transform.LocalScale *= new Vector3(free, free, 1);
        pencils.AnchoredPosition *= new Vector2(1, free);
    }
}
