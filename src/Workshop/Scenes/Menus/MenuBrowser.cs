using Game;
using Vuro.ToolKit.AppConfiguration;
using Vuro.ToolKit.ApplicationState;
using Vuro.ToolKit.Core.Configuration;
using Vuro.ToolKit.Core.Engine;
using Vuro.ToolKit.Core.Engine.Extensions;
using Vuro.ToolKit.StandardMenus;
using Vuro.ToolKit.StandardMenus.ContactUs.Menu;
using Vuro.ToolKit.StandardMenus.ParentalGate;
using Vuro.ToolKit.StandardMenus.ParentalGate.Enums;
using Vuro.ToolKit.StandardMenus.ParentalGate.Events;
using Vuro.ToolKit.StandardMenus.ParentalGate.Interfaces;
using Vuro.ToolKit.StandardMenus.ParentalGate.Service;
using Vuro.ToolKit.StandardMenus.RateApp.Menu;
using Vuro.ToolKit.StandardMenus.Share.Menu;

namespace Workshop;

/// <summary>Opens one menu after the other.</summary>
public sealed class MenuBrowser : Behaviour
{
    public Label label = null!;

    private readonly (string Name, Action Open)[] menus;
    private int index = -1;

    public MenuBrowser() => menus =
    [
        .. new[] { ParentalGateLogic.Sum, ParentalGateLogic.Age, ParentalGateLogic.Numbers, ParentalGateLogic.Swipe }.Select(l => ($"gate: {l}", (Action)(() => ShowGate(l)))),
        ("gate: ring", ShowRingGate),
        ("page for grown-ups", () => Place("UI/infoUIView")),
        ("exit form", () => Place("UI/exitForm")),
        ("privacy", () => ShowPopUp("UI/privacy")),
        ("questions to parents", () => ShowPopUp("UI/survey")),
        ("rating on the way home", () => Place("MeshUI/RateUs/home")),
        ("rating: yes or no", () => Resolve<IRateAppMenu>().Show("yes_no_panda", MenuConfig.Empty, new(null, null))),
        ("rating: stars and a key", () => Place(StarPanelBuilder.WithKey)),
        ("rating: stars alone", () => Place(StarPanelBuilder.WithoutKey)),
        ("tell others", () => Resolve<IShareMenu>().Show("share_panda", MenuConfig.Empty, new(null, null))),
        ("write to us", () => Resolve<IContactUsMenu>().Show("contact_now_rabbit", MenuConfig.Empty, new(null, null))),
    ];

    public void Go(int step)
    {
        foreach (var open in Scenes.All<MenuRoot>(includeInactive: false).ToList()) Destroy(open.Object);
        index = index < 0 && step < 0 ? menus.Length - 1 : (index + step + menus.Length) % menus.Length;
        label.Text = menus[index].Name;
        // The same one may have to go first.
        StartRoutine(OpenInNextFrame());
    }

    public void ChangeLanguage()
    {
        var languages = AppSettings.instance.UI.SupportedLanguages.Keys.ToList();
        AppState.instance.currentLang = languages[(languages.IndexOf(AppState.instance.currentLang) + 1) % languages.Count];
    }

    private System.Collections.IEnumerator OpenInNextFrame()
    {
        yield return null;
        menus[index].Open();
    }

    private static T Resolve<T>() where T : class => ServiceContainer.Project!.Resolve<T>();

    private static void ShowGate(ParentalGateLogic task) => Show(Resolve<IParentalGate>(), task);

    /// <summary>As a program would whose manifest has only this one.</summary>
    private static void ShowRingGate()
    {
        var manifest = new StandardMenusManifest { ParentalGateBackground = Resolve<StandardMenusManifest>().ParentalGateBackground };
        manifest.ParentalGate.MenuList.Add(new() { Logic = ParentalGateLogic.Swipe, Template = RingGateBuilder.Template });
        var remoteState = ServiceContainer.Project!.Resolve<IServiceStateChangeToken<bool>>("preferences_remote_state");
        Show(new ParentalGateMenu(Resolve<IConfigurationSource>(), remoteState, new ParentalGateUILoader(Resolve<IUILoader>(), manifest), AppState.instance), ParentalGateLogic.Swipe);
    }

    private static void Show(IParentalGate gate, ParentalGateLogic task)
    {
        gate.Settings.SetDefaultLogic(nameof(ParentalGateSource.Default), task);
        gate.Show(new ParentalGateConfig(ParentalGateSource.Default), new ParentalGateEvents());
    }

    private static void Place(string template)
    {
        var view = Resources.Load<SceneObject>(template)!.Copy();
        view.Transform.ResetToParent(AppState.instance.uiContainer.Transform, new System.Numerics.Vector3(0, 0, 1500));
    }

    private static void ShowPopUp(string template)
    {
        var unit = Resources.Load<SceneObject>(template)!.Copy(active: true).GetComponent<MeetingMenuUnit>()!;
        unit.Init();
        unit.Show();
    }
}
