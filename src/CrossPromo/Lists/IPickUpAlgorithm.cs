namespace Vuro.ToolKit.CrossPromotion.Data;

/// <summary>Decides which apps come first.</summary>
public interface IPickUpAlgorithm
{
    /// <summary>Apps that may be shown, in the order of showing.</summary>
    IEnumerable<string> PickTags(QuentaAppUILang language);

    /// <summary>The user has visited the store page of this app.</summary>
    void UpdateTags(AppIdentifierInfo appIdentifier, QuentaAppUILang language);
}
