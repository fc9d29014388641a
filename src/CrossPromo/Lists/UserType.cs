namespace Vuro.ToolKit.CrossPromotion.Data;

/// <summary>Which priority lists a user gets.</summary>
public enum UserType { NotPaying = 0, PayingInOtherApps = 1, PayingInThisApp = 2 }
