using Vuro.ToolKit.StandardMenus.ContactUs.Menu;
using Vuro.ToolKit.StandardMenus.RateApp.Menu;
using Vuro.ToolKit.StandardMenus.Share;
using Vuro.ToolKit.StandardMenus.Share.Menu;

namespace Vuro.ToolKit.StandardMenus;

/// <summary>A menu whose designs are known by the paths of their templates alone, without a manifest.</summary>
public abstract class CustomizableMenu<TView, TEvents, TEventArgs>
    where TView : AnswerUIView<TEvents, TEventArgs> where TEvents : MenuEvents<TEventArgs> where TEventArgs : MenuEventArgs
{
    /// <summary>In the scene's container.</summary>
    public Vector3 localPositionOffset = new(0, 0, -2);

    public TView? View { get; private set; }

    /// <summary>The design follows in brackets.</summary>
    protected abstract string BaseTemplatePath { get; }

    /// <summary>False when there is no such design.</summary>
    public bool Show(string design, TEvents events)
    {
        if (Resources.Load<SceneObject>($"{BaseTemplatePath} ({design.ToLowerInvariant()})")?.Copy() is not { } menu) return false;
        menu.Transform.ResetToParent(AppState.instance.uiContainer.Transform, localPositionOffset);
        ServiceContainer.Project!.Resolve<IUIContainer>().RegisterExternalMenu(menu);
        View = menu.GetComponentInChildren<TView>();
        View?.Initialize(events);
        View?.SetDesignType(design);
        if (View == null) return false;
        DoShow(design);
        return true;
    }

    protected virtual void DoShow(string design) { }
}

public sealed class CustomizableRateAppMenu : CustomizableMenu<RateAppUIView, RateAppMenuEvents, RateAppEventArgs>
{
    protected override string BaseTemplatePath => "UI/rateUsUIView";
}

public sealed class CustomizableContactUsMenu : CustomizableMenu<ContactUsStandardUIView, ContactUsEvents, ContactUsEventArgs>
{
    protected override string BaseTemplatePath => "MeshUI/ContactUs/contactUsUIView";
}

public sealed class CustomizableShareMenu : CustomizableMenu<ShareMenuStandardUIView, ShareMenuEvents, ShareMenuEventArgs>
{
    protected override string BaseTemplatePath => "MeshUI/ShareMenu/shareUIView";

    protected override void DoShow(string design) => ShareEngine.SendAnalytics(new("show", design));
}
