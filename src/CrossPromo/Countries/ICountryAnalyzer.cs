namespace Vuro.ToolKit.CrossPromotion.Service;

public interface ICountryAnalyzer
{
    /// <summary>UN when nobody knows.</summary>
    QuentaAppCountryCode UserCountry { get; }
}
