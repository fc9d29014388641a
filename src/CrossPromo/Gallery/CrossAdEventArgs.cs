namespace Vuro.ToolKit.CrossPromotion.Data;

/// <param name="ActualAppTag">The app that it is about; none while there is none to see.</param>
public sealed record CrossAdEventArgs(string? ActualAppTag);
