using Vuro.ToolKit.StandardMenus;

namespace PrivacyMenu;

/// <summary>Opens the links within the text on its object, for grown-ups only.</summary>
public sealed class PrivacyMenuLinkedText : BaseOpenUrlButton
{
    private string? link;

    public override string GetUri() => link ?? "";

    protected override void DoStartTouch() => link = GetComponent<Label>()!.LinkAt(Input.PointerPosition);
}
