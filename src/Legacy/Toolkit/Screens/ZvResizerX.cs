namespace Vuro.ToolKit.Legacy;

/// <summary>Shifts and stretches its object on screens of the listed shapes.</summary>
public sealed class ZvResizerX : Behaviour
{
    private const float baseUIScale = 1.5f;

    public Camera? workCamera;
    public QuentaAppAspectRatio[] aspectPosCorrect = [], aspectScaleCorrect = [];

    protected override void Wake()
    {
        if ((workCamera ??= Camera.Main) is not { } camera) return;
        var aspect = AppState.instance.aspect;
        if (aspectPosCorrect.Contains(aspect))
            Transform.LocalPosition -= new Vector3(0, ScreenUtilities.BaseOrthographicSizeToUI - ScreenUtilities.CalculateCameraSizeToUIView(camera), 0);
        if (aspectScaleCorrect.Contains(aspect)) Transform.LocalScale *= new Vector3(camera.Aspect / baseUIScale, 1, 1);
    }
}
