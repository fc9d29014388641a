namespace Vuro.ToolKit.Legacy;

/// <summary>How a counter of frames is to look.</summary>
public sealed class ZvFps : Behaviour
{
    public bool isShowFps = true;

    /// <summary>Seconds.</summary>
    public float updateInterval = 0.25f;

    public int fontSize = 32;
    public Color fontColor = new(1, 0, 0);
}
