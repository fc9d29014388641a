/*
 * Turns touches of keys into calls to the loader of promotions and its gallery, and writes each
 * outcome into a diary on the page. Construct supplies the services that Wake needs: it subscribes
 * to them, puts itself between the host and the opening of addresses, and loads the icons.
 * OnDestroy undoes those hooks. Icons reach the notes through Put, whose counter also chooses the
 * icon that PutNext asks for. The builder of the page must set notes and diary before a key is
 * touched.
 */
using System.Numerics;
using Game;
using Vuro.ToolKit.AppsIdentifiers.Service;
using Vuro.ToolKit.CrossPromotion.Data;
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

    private const int Lines = 10;
    private const float IconSize = 112, IconDepth = 184;

    /// <summary>
    /// Being static, the filter is the same object for each desk, and its state would outlive one;
    /// OnDestroy therefore switches it off.
    /// </summary>
    private static readonly QuietTopics Quiet = new();

    /// <summary>Where icons are put, one after the other.</summary>
    public Transform[] notes = [];

    public Label diary = null!;

    private readonly List<string> told = [];
    private ICrossPromoLoader loader = null!;
    private ICrossPromoEvents events = null!;
    private BannerGallery gallery = null!;
    private Action<string> open = null!;
    private UprightPhone? phone;
    /// <summary>
    /// next grows with each icon put down and is wrapped only where it is used; count is the result
    /// of the last Count.
    /// </summary>
    private int next, count;
    private bool hasCopies;

    public void Count(ButtonWidget key) => Tell($"{count = loader.CountIconsForCurrentLanguage()} can be shown");

    /// <summary>By its number in the last count. With one copy of each, an icon wanders to the next note.</summary>
    public void PutNext(ButtonWidget key)
    {
        // Before any count the index is 0, which also avoids a division by zero. With a count of 3
        // and next at 4, icon 1 is asked for. A lookup without result leaves next as it was, since
        // only Put advances it.
        if (loader.GetIconCopyByIndex(count > 0 ? next % count : 0) is { } icon) Put(icon);
        else Tell("no icon; count them first");
    }

    public void PutAll(ButtonWidget key)
    {
        foreach (var icon in loader.GetIconCopiesForCurrentLanguage()) Put(icon);
    }

    public void AllowCopies(ButtonWidget key)
    {
        loader.EnableMultipleIconCopies(hasCopies = !hasCopies);
        PromoScene.Mark(key, hasCopies);
    }

    public void Remove(ButtonWidget key)
    {
        loader.RemoveAllActiveIcons(markAsUnused: false);
        // Starting over at 0 puts the next icon on the first note again.
        next = 0;
    }

    public void ShowBanner(ButtonWidget key) => Show("the banner", loader.ShowCrossPromoGallery(App, isSingleBanner: true));

    public void ShowRow(ButtonWidget key) => Show("the row", loader.ShowCrossPromoGallery(App, isSingleBanner: false));

    /// <summary>Another app each time.</summary>
    public void ShowAdvert(ButtonWidget key) => Show("the advert", loader.ShowCrossPromoAd());

    /// <summary>Shows the gallery as on a phone that is held upright.</summary>
    public void TurnUpright(ButtonWidget key)
    {
        if (phone is { IsAlive: true }) Destroy(phone.Object);
        else phone = UprightPhone.Add(gallery);
        // The colour follows IsAlive, which is read right after Destroy or Add, so no separate
        // flag is kept for the phone.
        PromoScene.Mark(key, phone.IsAlive);
    }

    public void Install(ButtonWidget key)
    {
        if (!AppsIdentifiersController.instance.TryGetAppInfoByTag(App, out var app)) return;
        var isInstalled = !app.IsInstalled(forceCheck: true);
        // The set is replaced as a whole: it holds this one app or nothing. It has to change
        // before the links below look again.
        Host.Device = Host.Device with { InstalledApps = isInstalled ? new HashSet<string> { app.AppId } : [] };
        foreach (var link in Scenes.All<OpenAppLinkButton>()) link.UpdateInstallState(forceCheck: true);
        PromoScene.Mark(key, isInstalled);
        Tell(isInstalled ? "bugs is on this device now" : "bugs is gone");
    }

    public void SilenceLog(ButtonWidget key)
    {
        Quiet.IsOn = !Quiet.IsOn;
        PromoScene.Mark(key, Quiet.IsOn);
    }

    protected override void Wake()
    {
        LoggerKernel.RegisterFilters([Quiet]);
        // The former handler is kept, both for Open to pass addresses on and for OnDestroy to put
        // back.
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
        Quiet.IsOn = false;
        events.IconClicked -= OnIconClicked;
        gallery.OnItemActivated -= OnItemActivated;
        gallery.OnClosed -= OnClosed;
        loader.EnableMultipleIconCopies(false);
    }

    private void Construct(ICrossPromoLoader loader, ICrossPromoEvents events, BannerGallery gallery) =>
        (this.loader, this.events, this.gallery) = (loader, events, gallery);

    private void OnIconClicked(object? sender, PromoItemEventArgs args) => Tell($"the icon of {args.Tag} was touched");

    private void OnItemActivated(object? sender, CrossAdEventArgs args) => Tell($"the key of {args.ActualAppTag} was touched");

    private void OnClosed(object? sender, CrossAdEventArgs args) => Tell($"closed at {args.ActualAppTag}");

    private void Open(string address)
    {
        // The address is written down before it is passed on, so the diary has it even if opening
        // it throws.
        Tell(address);
        open(address);
    }

    private void Put(PromoIconCopy icon)
    {
        // With four notes the fifth icon comes back to the first one.
        var note = notes[next++ % notes.Length];
        // With single copies the icon found here can be the very one being put down; the
        // comparison keeps it from being destroyed just before it is placed.
        if (note.Object.GetComponentInChildren<PromoIconCopy>() is { } old && old != icon) old.DestroyThisCopy();
        var size = IconSize * WindowLayout.Pixel / CrossConstants.IcoBaseSize.X;
        // PromoScene.AddNote leaves the place itself unmoved, so the position is taken from its
        // first child, the drawn note. Only the depth is replaced.
        icon.SetParent(note, note.Children[0].LocalPosition with { Z = IconDepth }, new Vector3(size, size, 1));
        icon.PositionForAnalytics = Array.IndexOf(notes, note) + 1;
        Tell($"{icon.appTag} lies on note {icon.PositionForAnalytics}");
    }

    private void Show(string what, bool isOpen) => Tell(isOpen ? $"{what} is open" : $"there is nothing for {what}");

    private void Tell(string line)
    {
        told.Add(line);
        diary.Text = string.Join('\n', told.TakeLast(Lines));
    }
}
