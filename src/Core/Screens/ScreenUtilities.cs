namespace Vuro.ToolKit.Core.Engine.Utilities.Screens;

/// <summary>Sorts screens by their shape, and sizes the camera of the interface to it.</summary>
public static class ScreenUtilities
{
    private static float baseOrthographicSizeToUI = -1;

    static ScreenUtilities() => StaticState.OnReset(ResetAspect);

    /// <summary>The size for a 4:3 screen as wide or as high as this one.</summary>
    public static float BaseOrthographicSizeToUI
    {
        get
        {
            if (baseOrthographicSizeToUI <= 0) baseOrthographicSizeToUI = Screen.Width > Screen.Height ? 768 : 1024;
            return baseOrthographicSizeToUI;
        }
    }

    /// <summary>Looks at the screen anew, after it has changed.</summary>
    public static void ResetAspect() => baseOrthographicSizeToUI = -1;

    /// <summary>The kind of the camera's picture, or of the screen.</summary>
    public static QuentaAppAspectRatio GetAspectRatio(Camera? camera = null)
    {
        var aspect = camera?.Aspect ?? (float)Screen.Width / Screen.Height;
        return aspect > 1
            ? aspect switch
            {
                > 1.9f => QuentaAppAspectRatio.Aspect195by90,
                >= 1.7f => QuentaAppAspectRatio.Aspect16by9,
                >= 1.59f => QuentaAppAspectRatio.Aspect16by10,
                >= 1.49f => QuentaAppAspectRatio.Aspect3by2,
                >= 1.28f => QuentaAppAspectRatio.Aspect4by3,
                >= 1.2f => QuentaAppAspectRatio.Aspect5by4,
                _ => QuentaAppAspectRatio.AspectOthers,
            }
            : aspect switch
            {
                >= 0.79f => QuentaAppAspectRatio.Aspect5by4,
                >= 0.74f => QuentaAppAspectRatio.Aspect4by3,
                >= 0.65f => QuentaAppAspectRatio.Aspect3by2,
                >= 0.61f => QuentaAppAspectRatio.Aspect16by10,
                >= 0.545f => QuentaAppAspectRatio.Aspect16by9,
                _ => QuentaAppAspectRatio.AspectOthers,
            };
    }

    /// <summary>0 to 3 for the usual kinds from 4:3 to 16:9, and 0 for all others.</summary>
    public static int GetAspectRatioToIndex(Camera? camera = null)
    {
        var kind = GetAspectRatio(camera);
        if (kind is >= QuentaAppAspectRatio.Aspect4by3 and <= QuentaAppAspectRatio.Aspect16by9) return (int)kind;
        if (Host.IsDebugBuild) EngineLog.Error($"This aspect ratio is not supported: {kind} (index = {(int)kind}).");
        return 0;
    }

    /// <summary>The orthographic size with which the camera, or the main one, shows the whole interface.</summary>
    public static float CalculateCameraSizeToUIView(Camera? camera = null)
    {
        camera ??= Camera.Main;
        var aspect = camera?.Aspect ?? (float)Screen.Width / Screen.Height;
        return GetAspectRatio(camera) switch
        {
            QuentaAppAspectRatio.Aspect4by3 => BaseOrthographicSizeToUI,
            QuentaAppAspectRatio.Aspect195by90 => 900,
            QuentaAppAspectRatio.Aspect5by4 => BaseOrthographicSizeToUI * (aspect < 1 ? 0.75f : 1.33333f) / aspect,
            QuentaAppAspectRatio.AspectOthers when aspect < 0.55f => BaseOrthographicSizeToUI * 0.5625f / aspect,
            QuentaAppAspectRatio.AspectOthers => BaseOrthographicSizeToUI * 1.33333f / aspect,
            _ => aspect < 1 ? 1152 : 682,
        };
    }
}
