using Vuro.ToolKit.AppConfiguration;
using Vuro.ToolKit.StandardMenus;

namespace Game;

/// <summary>Leads a grown-up to all that there is to say about privacy.</summary>
public sealed class PrivacyLinkButton : BaseOpenUrlButton
{
    private const float LineHeight = 2 * WindowLayout.Pixel;

    /// <summary>Marks the text as a link.</summary>
    public RectTransform underline = null!;

    public Label text = null!;

    public override string GetUri() => AppConfig.PrivacyPolicyUrl;

    protected override void DoStart()
    {
        underline.Size = new Vector2(text.TextRect.Width, LineHeight);
        Object.SetActive(GetUri() != "");
    }
}
