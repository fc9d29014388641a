namespace Vuro.ToolKit.StandardMenus;

/// <summary>Any kind of button.</summary>
public interface IPressable
{
    ButtonPress Press { get; }
}
