using Vuro.ToolKit.Enums;

namespace Vuro.ToolKit.CrossPromotion.Service.Impl;

/// <summary>The maker has no other apps to show on this system.</summary>
public sealed class NoOtherApps : ICrossPromoLoader, ICrossPromoState
{
    public void LoadPromoForCurrentLanguage() { }
    public IReadOnlyList<PromoIconCopy> GetIconCopiesForCurrentLanguage() => [];
    public void ChangedLanguage() { }
    public bool ShowCrossPromoGallery(string activeTag, bool isSingleBanner) => false;
    public void SetNumberOfPromosForLanguage(QuentaAppUILang lang, int numberOfPromos) { }
}
