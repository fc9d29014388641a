namespace Vuro.ToolKit.CrossPromotion.Settings;

/// <summary>Who starts an icon's background animation: the icon itself, or the game.</summary>
public enum IconAnimationControlType { Auto = 0, ManualBckg = 1 }
