using Vuro.ToolKit.CrossPromotion.Data;

namespace Vuro.ToolKit.CrossPromotion.Service;

/// <summary>What happens around the icons of other apps, for a game that wants to know.</summary>
public interface ICrossPromoEvents
{
    /// <summary>The game was given icons.</summary>
    event Action? IconsReturned;

    event EventHandler<PromoItemEventArgs>? IconClicked;
    event EventHandler<PromoItemEventArgs>? BannerOpened;
    event EventHandler<PromoItemEventArgs>? BannerClosed;
}
