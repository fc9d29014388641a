namespace Vuro.ToolKit.CrossPromotion.Service;

/// <summary>The icon of another app, ready to be put in its place.</summary>
public sealed class PromoIconCopy : Behaviour;
