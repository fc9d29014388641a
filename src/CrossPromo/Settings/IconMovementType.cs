namespace Vuro.ToolKit.CrossPromotion.Settings;

/// <summary>A dynamic icon may leave the screen or be covered, so whether it is seen is measured; a static one stays where it was put.</summary>
public enum IconMovementType { Static = 0, Dynamic = 1 }
