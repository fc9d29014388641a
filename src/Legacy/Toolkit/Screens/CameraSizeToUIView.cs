namespace Vuro.ToolKit.Legacy;

/// <summary>Gives a camera the size at which it shows the whole interface.</summary>
public sealed class CameraSizeToUIView : Behaviour
{
    protected override void Wake()
    {
        if ((GetComponent<Camera>() ?? Camera.Main) is { } camera) camera.OrthographicSize = ScreenUtilities.CalculateCameraSizeToUIView(camera);
    }
}
