namespace Vuro.ToolKit.StandardMenus.ParentalGate.Enums;

/// <summary>Who asks for the gate.</summary>
public enum ParentalGateSource { Default = 0, Cross = 1, Purchase = 2, RateUs = 3, Site = 4, Support = 5, Confirm = 6, Ads = 7 }

/// <summary>The tasks that a grown-up solves and a small child does not.</summary>
public enum ParentalGateLogic { None = 0, Sum = 1, Numbers = 2, Age = 3, Swipe = 4 }

public enum ParentalGateCloseAction
{
    None = 0,

    /// <summary>The last answer allowed was wrong.</summary>
    Auto = 1,

    /// <summary>The user closed it.</summary>
    Manual = 2,

    Success = 3,
}
