namespace Vuro.ToolKit.Legacy;

/// <summary>A menu as older programs asked for it.</summary>
public interface IMenuDesign
{
    bool Show(string design, Action<EventArgs> success, Action<EventArgs> closed);
}
