namespace Vuro.ToolKit.CrossPromotion.Service;

/// <summary>Knows whether the user has bought something. Optional; without one nobody has.</summary>
public interface IUserTypeSource
{
    UserType UserType { get; }
}
