using Vuro.ToolKit.AppConfiguration.EventTypes;

namespace Vuro.ToolKit.CrossPromotion.Service.Impl;

/// <summary>The view that shows the maker's other apps over the whole screen.</summary>
public sealed class BannerGallery : Behaviour
{
    private const string GalleryElementsTemplatePath = "UI/CrossPromotion_Gallery_Elements";

    private readonly ILog logger = LogFactory.CreateFor<BannerGallery>();

    /// <summary>False when there is nothing to show, or nothing to show it with.</summary>
    public bool Open(BannerGalleryOpening opening)
    {
        MessageBus.Dispatch(AMEvents.beforeCreateUIView, QuentaAppUIViewMode.CrossPromotionView);
        logger.Error("BannerGallery: Cannot load '{0}' template. Won't open the gallery.", GalleryElementsTemplatePath);
        MessageBus.Dispatch(AMEvents.showUIView, QuentaAppUIViewMode.CrossPromotionView, false);
        return false;
    }
}
