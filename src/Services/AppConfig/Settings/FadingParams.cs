namespace Vuro.ToolKit.AppConfiguration.Settings;

/// <summary>How the whole screen fades.</summary>
public sealed class FadingParams
{
    /// <summary>Seconds.</summary>
    public float duration = 0.5f;

    public QuentaAppFadingMode mode = QuentaAppFadingMode.OutContinued;
    public Color color = Color.White;
    public bool isAutoSetUIViewMode = true;

    public FadingParams ShallowCopy() => (FadingParams)MemberwiseClone();

    /// <summary>As new, but for the colour.</summary>
    public void SetDefaultValues()
    {
        duration = 0.5f;
        mode = QuentaAppFadingMode.OutContinued;
        isAutoSetUIViewMode = true;
    }
}
