namespace Vuro.ToolKit.LegacyInput.Internal;

/// <summary>One button of the pointer in this frame.</summary>
internal sealed class MouseButtonState(string name)
{
    public string Name { get; } = name;
    public bool IsHeld { get; set; }
    public bool IsDown { get; set; }
    public bool IsUp { get; set; }

    public void Press() => (IsDown, IsHeld, IsUp) = (!IsHeld, true, false);

    public void Unpress() => (IsUp, IsHeld, IsDown) = (IsHeld, false, false);

    /// <summary>Takes over the mouse's own button of that index.</summary>
    public void Read(int button) =>
        (IsHeld, IsDown, IsUp) = (Engine.Input.IsMouseHeld(button), Engine.Input.MouseWentDown(button), Engine.Input.MouseWentUp(button));
}
