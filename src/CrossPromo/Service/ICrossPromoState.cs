using Vuro.ToolKit.Enums;

namespace Vuro.ToolKit.CrossPromotion.Service;

/// <summary>What the game has to offer to the icons of other apps.</summary>
public interface ICrossPromoState
{
    /// <param name="numberOfPromos">Places for icons.</param>
    void SetNumberOfPromosForLanguage(QuentaAppUILang lang, int numberOfPromos);
}
