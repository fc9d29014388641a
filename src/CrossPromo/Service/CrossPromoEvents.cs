using Vuro.ToolKit.CrossPromotion.Data;

namespace Vuro.ToolKit.CrossPromotion.Service.Impl;

/// <inheritdoc/>
public sealed class CrossPromoEvents : ICrossPromoEvents
{
    public event Action? IconsReturned;
    public event EventHandler<PromoItemEventArgs>? IconClicked, BannerOpened, BannerClosed;

    public void FireIconsReturned() => IconsReturned?.Invoke();
    public void FireIconClicked(PromoItemEventArgs args) => IconClicked?.Invoke(this, args);
    public void FireBannerOpened(PromoItemEventArgs args) => BannerOpened?.Invoke(this, args);
    public void FireBannerClosed(PromoItemEventArgs args) => BannerClosed?.Invoke(this, args);
}
