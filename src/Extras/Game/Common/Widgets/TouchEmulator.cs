namespace Game;

/// <summary>Hands a press on to another thing, as its touch.</summary>
public sealed class TouchEmulator : Behaviour
{
    public Component? targetBehaviour;

    public void OnMouseDownMT() => targetBehaviour?.Object.SendMessage("Touch");
}
