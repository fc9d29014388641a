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

/// <summary>What lies between an open view and the scene behind it.</summary>
public sealed class BackScreenParams
{
    private static readonly Color Shade = new(0, 0, 0, 0.67f);

    public Color color = Shade;

    public BackScreenParams ShallowCopy() => (BackScreenParams)MemberwiseClone();

    public void SetDefaultValues() => color = Shade;
}
