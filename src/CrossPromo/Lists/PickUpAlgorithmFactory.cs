namespace Vuro.ToolKit.CrossPromotion.Data;

public static class PickUpAlgorithmFactory
{
    private static readonly ILog Logger = LogFactory.Create(typeof(PickUpAlgorithmFactory), LogConstants.CrossPromoStateLog);

    public static IPickUpAlgorithm Create(AlgorithmType algorithmType, CrossPromoConfig promoConfig, int shifting) => algorithmType switch
    {
        AlgorithmType.Shifting => new Shifter(promoConfig, shifting),
        AlgorithmType.Weights => new WeightedStorage(promoConfig, 0.5),
        AlgorithmType.UniformDistribution => new UniformDistributor(promoConfig),
        _ => throw new ArgumentOutOfRangeException(nameof(algorithmType), algorithmType, "Unsupported algorithm for switching lists"),
    };

    /// <summary>The same for a number from afar: a touched icon must not fail over one that nobody knows.</summary>
    internal static IPickUpAlgorithm CreateKnown(int algorithmType, CrossPromoConfig promoConfig, int shifting)
    {
        if (Enum.IsDefined((AlgorithmType)algorithmType)) return Create((AlgorithmType)algorithmType, promoConfig, shifting);
        Logger.Error("Unsupported algorithm for switching lists: {0}", algorithmType);
        return Create(AlgorithmType.Shifting, promoConfig, shifting);
    }
}
