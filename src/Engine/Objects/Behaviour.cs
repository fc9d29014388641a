namespace Vuro.Engine;

/// <summary>
/// A component that lives along with the frames: <see cref="Start"/> once before its first update, then
/// <see cref="FixedUpdate"/>, <see cref="Update"/> and <see cref="LateUpdate"/>, which comes after every component's Update.
/// Only the callbacks that a class overrides cost anything.
/// </summary>
public abstract class Behaviour : SwitchableComponent
{
    internal bool IsStarted;

    protected internal virtual void Start() { }
    protected internal virtual void FixedUpdate() { }
    protected internal virtual void Update() { }
    protected internal virtual void LateUpdate() { }

    /// <summary>True when the program is paused (minimised, or about to quit), false when it goes on.</summary>
    protected internal virtual void OnPause(bool paused) { }

    /// <summary>Reaches every component before the first is destroyed.</summary>
    protected internal virtual void OnQuit() { }

    /// <summary>Right before a camera draws a renderer of this object; what is set on the renderer now counts in that very drawing.</summary>
    protected internal virtual void OnWillRender(Camera camera) { }

    /// <summary>When a camera sees a renderer of this object that none saw in the last picture; before <see cref="OnWillRender"/>.</summary>
    protected internal virtual void OnBecameVisible() { }

    /// <summary>Before the camera on this object looks what it sees; it may still be moved.</summary>
    protected internal virtual void OnCameraBegin() { }

    /// <summary>After the camera on this object has drawn; drawing without a target of its own goes over its picture.</summary>
    protected internal virtual void OnCameraEnd() { }

    private protected override void TurnedOn() => FrameCallbacks.Add(this);

    private protected override void TurnedOff() => FrameCallbacks.Remove(this);
}
