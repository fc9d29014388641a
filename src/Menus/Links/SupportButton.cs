using Vuro.ToolKit.StandardMenus.ContactUs.Services;

namespace Vuro.ToolKit.StandardMenus;

/// <summary>Begins a mail to the maker.</summary>
public sealed class SupportButton : BaseOpenUrlButton
{
    private ISupportEngine supportEngine = null!;

    private void Construct(ISupportEngine supportEngine) => this.supportEngine = supportEngine;

    public override string GetUri() => WarnDiResolve.For(this, supportEngine).CreateSupportUri();
}
