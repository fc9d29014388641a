/*
 * Carries out what the keys of a PaperPage ask of the promotion services, and tells the page what
 * came of it. Construct hands over the services, Wake hooks into them and into the host, and
 * OnDestroy takes the hooks off and resets what the keys have changed in the host and the loader.
 * PutNext and PutAll both end in Put, which deals icons out to the page's notes in turn.
 * UprightPhone is a helper on a camera of its own, which TurnUpright adds and destroys to show the
 * gallery in a narrow strip.
 */
using System.Numerics;
using Game;
using Vuro.ToolKit.AppsIdentifiers.Service;
using Vuro.ToolKit.CrossPromotion.Data;
using Vuro.ToolKit.CrossPromotion.Logger;
using Vuro.ToolKit.CrossPromotion.Runtime;
using Vuro.ToolKit.CrossPromotion.Service;
using Vuro.ToolKit.CrossPromotion.Service.Impl;
using Vuro.ToolKit.CrossPromotion.Utils;
using Vuro.ToolKit.Logging.Core;
using Vuro.ToolKit.StandardMenus;

namespace Workshop;

/// <summary>Makes the calls of the page about other apps, and writes down what comes of them.</summary>
public sealed class PromoDesk : Behaviour
{
    /// <summary>The one that can be made to look installed.</summary>
    public const string App = "bugs";

    private const float IconSize = 112;

    /// <summary>
    /// One switch serves each desk, as it is static; Wake registers it and OnDestroy turns it off,
    /// so that silence doesn't last beyond the page.
    /// </summary>
    private static readonly FilterSwitch Quiet = new(
        new CrossPromoBundlesLogFilter(), new CrossPromoStateLogFilter(), new LoadingBundlesLogFilter(), new PromoUsageLogAnimationFilter(), new AppsCountriesStateLogFilter());

    /// <summary>
    /// Must be set before a key is touched or an event arrives, since nearly every outcome goes to
    /// its diary.
    /// </summary>
    public PaperPage page = null!;

    private ICrossPromoLoader loader = null!;
    private ICrossPromoEvents events = null!;
    private BannerGallery gallery = null!;
    private Action<string> open = null!;
    private UprightPhone? phone;
    private int next, count;
    private bool hasCopies;

    /// <summary>
    /// The number is stored while the line is put together; PutNext uses it to wrap its index.
    /// </summary>
    public void Count(ButtonWidget key) => page.Tell($"{count = loader.CountIconsForCurrentLanguage()} can be shown");

    /// <summary>By its number in the last count. With one copy of each, an icon wanders to the next note.</summary>
    public void PutNext(ButtonWidget key)
    {
        // A count of 0 gives index 0 instead of a remainder by zero. With 5 icons and next at 7,
        // the icon at index 2 is fetched.
        if (loader.GetIconCopyByIndex(count > 0 ? next % count : 0) is { } icon) Put(icon);
        else page.Tell("no icon; count them first");
    }

    public void PutAll(ButtonWidget key)
    {
        foreach (var icon in loader.GetIconCopiesForCurrentLanguage()) Put(icon);
    }

    public void AllowCopies(ButtonWidget key)
    {
        loader.EnableMultipleIconCopies(hasCopies = !hasCopies);
        PaperPage.Mark(key, hasCopies);
    }

    public void Remove(ButtonWidget key)
    {
        loader.RemoveAllActiveIcons(markAsUnused: false);
        next = 0;
    }

    public void ShowBanner(ButtonWidget key) => Show("the banner", loader.ShowCrossPromoGallery(App, isSingleBanner: true));

    public void ShowRow(ButtonWidget key) => Show("the row", loader.ShowCrossPromoGallery(App, isSingleBanner: false));

    /// <summary>Another app each time.</summary>
    public void ShowAdvert(ButtonWidget key) => Show("the advert", loader.ShowCrossPromoAd());

    /// <summary>Shows the gallery as on a phone that is held upright.</summary>
    public void TurnUpright(ButtonWidget key)
    {
        // A phone destroyed earlier still sits in the field, so IsAlive is what tells on from off,
        // not null alone.
        if (phone is { IsAlive: true }) Destroy(phone.Object);
        else phone = UprightPhone.Add(gallery);
        PaperPage.Mark(key, phone.IsAlive);
    }

    public void Install(ButtonWidget key)
    {
        if (!AppsIdentifiersController.instance.TryGetAppInfoByTag(App, out var app)) return;
        // The state is looked up afresh and turned round, so the key works as a switch without a
        // field of its own.
        var isInstalled = !app.IsInstalled(forceCheck: true);
        // The host's set is swapped for one with just this app, or an empty one. The links are
        // refreshed afterwards because they would otherwise still show the former state.
        Host.Device = Host.Device with { InstalledApps = isInstalled ? new HashSet<string> { app.AppId } : [] };
        foreach (var link in Scenes.All<OpenAppLinkButton>()) link.UpdateInstallState(forceCheck: true);
        PaperPage.Mark(key, isInstalled);
        page.Tell(isInstalled ? "bugs is on this device now" : "bugs is gone");
    }

    /// <summary>A game that wants so from the start binds the filters by DiCLoggerFilter().</summary>
    public void SilenceLog(ButtonWidget key)
    {
        Quiet.IsOn = !Quiet.IsOn;
        PaperPage.Mark(key, Quiet.IsOn);
    }

    protected override void Wake()
    {
        LoggerKernel.RegisterFilters([Quiet]);
        // Kept before it is overwritten: Open calls it for each address, and OnDestroy gives it
        // back to the host.
        open = Host.OpenAddress;
        Host.OpenAddress = Open;
        events.IconClicked += OnIconClicked;
        gallery.OnItemActivated += OnItemActivated;
        gallery.OnClosed += OnClosed;
        loader.LoadPromoForCurrentLanguage();
    }

    protected override void OnDestroy()
    {
        Host.OpenAddress = open;
        // The pretended installation ends with the desk, whichever way the key was left.
        Host.Device = Host.Device with { InstalledApps = new HashSet<string>() };
        Quiet.IsOn = false;
        events.IconClicked -= OnIconClicked;
        gallery.OnItemActivated -= OnItemActivated;
        gallery.OnClosed -= OnClosed;
        loader.EnableMultipleIconCopies(false);
    }

    private void Construct(ICrossPromoLoader loader, ICrossPromoEvents events, BannerGallery gallery) =>
        (this.loader, this.events, this.gallery) = (loader, events, gallery);

    private void OnIconClicked(object? sender, PromoItemEventArgs args) => page.Tell($"the icon of {args.Tag} was touched");

    private void OnItemActivated(object? sender, CrossAdEventArgs args) => page.Tell($"the key of {args.ActualAppTag} was touched");

    private void OnClosed(object? sender, CrossAdEventArgs args) => page.Tell($"closed at {args.ActualAppTag}");

    private void Open(string address)
    {
        page.Tell(address);
        open(address);
    }

    private void Put(PromoIconCopy icon)
    {
        // One counter serves the notes here and the icons in PutNext. With four notes, next at 5
        // means place 1, the second note.
        var place = next++ % page.Notes.Count;
        var note = page.Notes[place];
        // A note holds one icon, so a different one has to leave. If the same copy is already
        // there it must survive, as it is placed again below.
        if (note.Object.GetComponentInChildren<PromoIconCopy>() is { } old && old != icon) old.DestroyThisCopy();
        // Scales the icon from its base width to 112 units of the page.
        var size = IconSize * WindowLayout.Pixel / CrossConstants.IcoBaseSize.X;
        // PaperPage has already moved each place to the middle of its note, so no offset is
        // needed.
        icon.SetParent(note, Vector3.Zero, new Vector3(size, size, 1));
        // Positions are reported from 1, while places count from 0.
        icon.PositionForAnalytics = place + 1;
        page.Tell($"{icon.appTag} lies on note {icon.PositionForAnalytics}");
    }

    private void Show(string what, bool isOpen) => page.Tell(isOpen ? $"{what} is open" : $"there is nothing for {what}");
}

/// <summary>Gives the gallery an upright part of the window for its screen, for as long as this is there.</summary>
public sealed class UprightPhone : Component
{
    private const float Aspect = 9 / 16f;

    private static readonly Color Desk = new(0xE8 / 255f, 0xF3 / 255f, 0xF0 / 255f);

    private SceneObject curtains = null!;

    public static UprightPhone Add(BannerGallery gallery)
    {
        // It shows nothing: the camera of the menus sees the same place at the same size.
        var camera = GameCameras.Add("Upright phone", 2.5f, CameraClear.Depth, 0);
        var (height, width) = (Screen.Height, Aspect * Screen.Height);
        // The strip is centred, as a share of the window: at 1600 by 900 the width is 506.25, so
        // the viewport is about 0.316 wide and starts at 0.342.
        camera.Viewport = new Rect((1 - width / Screen.Width) / 2, 0, width / Screen.Width, 1);
        camera.OrthographicSize = Camera.Main!.OrthographicSize;
        gallery.MainCamera = camera;
        // The component sits on the camera's object, so destroying phone.Object in TurnUpright
        // removes the camera with it.
        var phone = camera.Object.AddComponent<UprightPhone>();
        phone.curtains = new SceneObject("Curtains", gallery.Transform);
        // Each curtain is two widths wide. With their middles at -width and 2 * width they cover
        // -2 to 0 and 1 to 3 widths, and leave the phone's screen from 0 to 1 open.
        foreach (var x in new[] { -width, 2 * width })
        {
            var curtain = new SceneObject("Curtain", phone.curtains.Transform) { Layer = GameLayers.Menus }.AddComponent<Picture>();
            (curtain.Color, curtain.TakesPointers, curtain.RectTransform.Size) = (Desk, false, new Vector2(2 * width, height));
            curtain.Transform.LocalPosition = new Vector3(x, height / 2f, -3);
        }
        return phone;
    }

    /// <summary>
    /// The curtains hang below the gallery and not below the camera, so they would stay behind if
    /// they weren't destroyed here.
    /// </summary>
    protected override void OnDestroy() => Destroy(curtains);
}
