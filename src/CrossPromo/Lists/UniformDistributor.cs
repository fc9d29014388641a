namespace Vuro.ToolKit.CrossPromotion.Data;

/// <summary>Shuffles the apps anew each time.</summary>
internal sealed class UniformDistributor(CrossPromoConfig promoConfig) : IPickUpAlgorithm
{
    public IEnumerable<string> PickTags(QuentaAppUILang language)
    {
        string[] tags = [.. promoConfig.GetValidTags(language)];
        Host.Random.Shuffle(tags);
        return tags;
    }

    public void UpdateTags(AppIdentifierInfo appIdentifier, QuentaAppUILang language) { }
}
