using Vuro.ToolKit.Singletons;

namespace Vuro.ToolKit.LegacyInput;

/// <summary>
/// A mouse that scripts can move and press; its place is that of its object. While <see cref="UserInput"/> is on, it does
/// what the real pointer does.
/// </summary>
[BehaviourSingleton(autoCreate: true)]
public sealed class MouseEmulator : BehaviourSingleton<MouseEmulator>
{
    /// <summary>Follows the real pointer once in each frame, whatever a script has set.</summary>
    public bool UserInput = true;

    public bool Button0, Button1, Button2;

    /// <summary>1: the button went down, -1: it went up, 0: neither.</summary>
    public int Button0_Delta, Button1_Delta, Button2_Delta;

    private int frameCount = -1;

    /// <summary>Turns places on the screen into places in the world; the main camera when nothing else is set.</summary>
    public Camera? cameraForTouch;

    /// <inheritdoc cref="cameraForTouch"/>
    public Camera? CameraForTouch
    {
        get => cameraForTouch.IsAlive() ? cameraForTouch : cameraForTouch = Camera.Main;
        set => cameraForTouch = value;
    }

    /// <summary>Where the real pointer is in the world, as deep as the camera.</summary>
    public Vector3 ActualMousePos3D => CameraForTouch?.ScreenToWorld(InputMT.mousePosition) ?? default;

    public bool GetButton(int index)
    {
        Mirror();
        return index switch { 0 => Button0, 1 => Button1, 2 => Button2, _ => false };
    }

    public bool GetButtonDown(int index) => DeltaOf(index) > 0;

    public bool GetButtonUp(int index) => DeltaOf(index) < 0;

    /// <summary>Holds a button or lets go of it; the change of this frame is set apart.</summary>
    public void SetButton(int index, bool value)
    {
        switch (index)
        {
            case 0: Button0 = value; break;
            case 1: Button1 = value; break;
            case 2: Button2 = value; break;
        }
    }

    /// <summary>Stays in force until it is set anew or the real pointer takes over.</summary>
    public void SetButtonDelta(int index, int value)
    {
        switch (index)
        {
            case 0: Button0_Delta = Math.Sign(value); break;
            case 1: Button1_Delta = Math.Sign(value); break;
            case 2: Button2_Delta = Math.Sign(value); break;
        }
    }

    public Vector3 GetPos()
    {
        Mirror();
        return Transform.Position;
    }

    public void SetPos(Vector3 position) => Transform.Position = position;

    public void ButtonOn(int id) => SetButton(id, true);

    public void ButtonOff(int id) => SetButton(id, false);

    protected override void Update() => Mirror();

    private int DeltaOf(int index)
    {
        Mirror();
        return index switch { 0 => Button0_Delta, 1 => Button1_Delta, 2 => Button2_Delta, _ => 0 };
    }

    private void Mirror()
    {
        if (!UserInput || frameCount == Time.Frame) return;
        frameCount = Time.Frame;
        Follow(0, ref Button0, ref Button0_Delta);
        Follow(1, ref Button1, ref Button1_Delta);
        Follow(2, ref Button2, ref Button2_Delta);
        if (Button0 || Button1) SetPos(ActualMousePos3D);
    }

    private static void Follow(int index, ref bool button, ref int delta)
    {
        var isHeld = InputMT.GetMouseButton(index);
        delta = (isHeld ? 1 : 0) - (button ? 1 : 0);
        button = isHeld;
    }
}
