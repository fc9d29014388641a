namespace Vuro.ToolKit.LegacyInput;

/// <summary>Makes the pointer at the program's start, instead of with the first question for it.</summary>
public sealed class InputInitializer : IInitializable
{
    public void Initialize()
    {
        _ = InputMT.Instance;
        Engine.Input.MultiTouch = true;
    }
}
