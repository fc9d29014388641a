namespace Vuro.ToolKit.StandardMenus.ParentalGate.UIView;

/// <summary>Puts a marker behind the digit of a number pad that is held.</summary>
public sealed class ParentalGateNumberMarker : Behaviour
{
    public ParentalGateNumberPad pad = null!;

    /// <summary>The marker. It keeps its depth.</summary>
    public SceneObject highlightSceneObject = null!;

    /// <summary>From the button's position.</summary>
    public Vector2 highlightSceneObjectShift = new(0.022796631f, 7.347908f);

    protected override void Wake()
    {
        Hide();
        foreach (var key in pad.numericButtons)
        {
            key.button.GotFocus += Show;
            key.button.LostFocus += _ => Hide();
            key.button.Touched += _ => Hide();
        }
    }

    private void Show(ButtonWidget button)
    {
        var (place, marker) = (button.Transform.Position, highlightSceneObject.Transform);
        marker.Position = new Vector3(place.X + highlightSceneObjectShift.X, place.Y + highlightSceneObjectShift.Y, marker.Position.Z);
        highlightSceneObject.SetActive(true);
    }

    private void Hide() => highlightSceneObject.SetActive(false);
}
