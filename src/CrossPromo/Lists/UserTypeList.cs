namespace Vuro.ToolKit.CrossPromotion.Data;

/// <summary>The priority lists for one kind of user.</summary>
public sealed class UserTypeList
{
    public UserType userType;

    /// <summary>The list for "none" serves all languages without one of their own.</summary>
    public PriorityListEntry[] languages = [];
}
