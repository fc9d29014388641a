namespace Vuro.ToolKit.CrossPromotion.Data;

/// <summary>How the order of the shown apps changes.</summary>
public enum AlgorithmType { Shifting = 0, Weights = 1, UniformDistribution = 2 }
