using Vuro.Drawing.CameraManagement;

namespace Game;

/// <summary>What of the drawing screen the camera keeps clear of.</summary>
public sealed class BannersBehaviour : Component
{
    public List<SceneObject> objectsBannerUp = [], objectsBannerDown = [], objectsBannerLeft = [], objectsBannerRight = [];
    public Camera uiCamera = null!;

    /// <summary>Covers the upper edge only while an animal watches there.</summary>
    public SceneObject? watchingPlaceAbove;

    /// <summary>Moves the view off the buttons that lie within the free part of the screen.</summary>
    public ClearView? clearView;

    /// <param name="isItem">Only then an animal watches.</param>
    public void SetBanners(bool isItem)
    {
        if (FocusOn.GetInstance() is not { } framing) return;
        (framing.ObjectsBannerUp, framing.ObjectsBannerDown, framing.ObjectsBannerRight) = (objectsBannerUp, objectsBannerDown, objectsBannerRight);
        if (isItem) framing.ObjectsBannerLeft = objectsBannerLeft;
        if (isItem && watchingPlaceAbove != null) framing.ObjectsBannerUp = [.. objectsBannerUp, watchingPlaceAbove];
        framing.UICamera = uiCamera;
        clearView?.IsWatched = isItem;
        framing.Correction = clearView == null ? null : clearView.Find;
    }
}
