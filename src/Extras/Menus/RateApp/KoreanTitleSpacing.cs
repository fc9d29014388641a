namespace Vuro.ToolKit.StandardMenus.RateApp;

/// <summary>Brings the lines of a question's title nearer to each other in Korean.</summary>
public sealed class KoreanTitleSpacing : Behaviour
{
    private const float LineSpacing = -8.5f;

    protected override void Start()
    {
        if (AppState.instance.currentLang == QuentaAppUILang.ko && Object.FindChild("titleBanner")?.GetComponent<Label>() is { } title) title.LineSpacing = LineSpacing;
    }
}
