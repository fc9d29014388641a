using Vuro.ToolKit.ApplicationState;
using Vuro.ToolKit.Enums;
using Vuro.ToolKit.StandardMenus;
using Vuro.ToolKit.StandardMenus.ExitForm;
using Vuro.ToolKit.StandardMenus.ExitForm.Menu;
using Vuro.ToolKit.StandardMenus.Inject;
using Vuro.ToolKit.StandardMenus.ParentalGate;
using Vuro.ToolKit.StandardMenus.ParentalGate.Enums;
using Vuro.ToolKit.StandardMenus.ParentalGate.Events;
using Vuro.ToolKit.StandardMenus.ParentalGate.Interfaces;
using Vuro.ToolKit.StandardMenus.ParentalGate.UIView;
using Vuro.ToolKit.StandardMenus.RateApp;
using Vuro.ToolKit.StandardMenus.RateApp.Menu;

namespace Game.Tests;

/// <summary>Opens menus that only other games have, over the real home screen.</summary>
public sealed class OfferedMenuTests : DrawingTest
{
    private readonly List<string> answers = [];

    private ServiceContainer Start(Action<StandardMenusInject> bind)
    {
        ToolKitInstaller.Start();
        GameScenes.Define();
        StarPanelBuilder.RegisterTemplates();
        RingGateBuilder.RegisterTemplates();
        Scenes.Load(1);
        Pass(1);
        var manifest = StandardMenusManifest.LoadMeshUI();
        manifest.ParentalGate.MenuList = [new() { Logic = ParentalGateLogic.Sum, Template = RingGateBuilder.Template }];
        manifest.RateUs.MenuList = [new() { Design = "key", Template = StarPanelBuilder.WithKey }, new() { Design = "alone", Template = StarPanelBuilder.WithoutKey }];
        var services = new ServiceContainer(ServiceContainer.Project);
        var menus = services.DiStandardMenus().BindStandardMenus().UseMeshUI();
        bind(menus);
        services.BindInstance(manifest);
        services.Start();
        return services;
    }

    private static void Pass(float seconds) => Frames((int)MathF.Ceiling(seconds / 0.05f), 0.05f);

    private static void TapAndWait(float x, float y)
    {
        Tap(new Vector2(x, y));
        Pass(0.6f);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_exit_form_comes_and_goes_by_its_service(bool isOnCanvas)
    {
        var form = Start(m => (isOnCanvas ? m.UseEngineUI() : m).BindExitForm()).Resolve<IExitFormMenu>();
        Assert.Throws<InvalidOperationException>(form.Close);
        Assert.True(form.Show(MenuConfig.Empty, new ExitFormEvents()));
        Assert.False(form.Show(MenuConfig.Empty, null));
        Assert.Equal(isOnCanvas, Scenes.All<ExitFormUIView>().Single().Transform.Position.Z == 0);
        Pass(0.6f);
        Assert.Equal(QuentaAppUIViewMode.DummyView, AppState.instance.uiViewMode);
        form.Close();
        Pass(0.1f);
        Assert.Equal(default, AppState.instance.uiViewMode);
    }

    [Fact]
    public void Stars_are_given_by_the_key_or_by_themselves()
    {
        var menu = Start(static _ => { }).Resolve<IRateAppMenu>();
        var events = new RateAppMenuEvents(_ => answers.Add("closed"), a => answers.Add($"{a.MenuType} {a.Stars}"));
        Assert.True(menu.Show("key", MenuConfig.Empty, events));
        Pass(0.6f);
        TapAndWait(640, 594);
        menu.Show("key", MenuConfig.Empty, events);
        Pass(0.6f);
        TapAndWait(536, 474);
        TapAndWait(640, 594);
        menu.Show("alone", MenuConfig.Empty, events);
        Pass(0.6f);
        // Changed in time.
        var alone = Scenes.All<RateAppStarsWithoutOkButtonUIView>().Single();
        alone.delay = 1000;
        TapAndWait(432, 565);
        alone.delay = 0;
        Tap(new Vector2(744, 565));
        FramesUntil(() => answers.Count == 3);
        Assert.Equal(["key 5", "key 2", "alone 4"], answers);
        Pass(0.5f);
        Assert.Equal(default, AppState.instance.uiViewMode);
    }

    [Fact]
    public void A_view_that_closes_after_a_moment_is_gone_then()
    {
        Resources.RegisterTemplate("UI/slow", static () =>
        {
            var menu = PanelKit.AddRoot("Slow");
            var close = PanelKit.AddClose<CloseUIViewWithDelay>(menu.Transform, 640, 360);
            (close.UIView, close.delay, close.widgetSettings.isTouchEffect) = (menu.Object, 0.01f, false);
            return menu.Object;
        });
        Start(static _ => { });
        var view = Resources.Load<SceneObject>("UI/slow")!.Copy(active: true);
        Frames(1);
        view.GetComponentInChildren<CloseUIViewWithDelay>()!.Touch();
        Assert.True(view.IsAlive);
        FramesUntil(() => !view.IsAlive);
    }

    [Fact]
    public void A_gate_appears_where_the_program_wants_it_and_its_ring_has_to_be_gone_round()
    {
        var gate = Start(static m => m.BindParentalWithContainer<ParentalGateContainer>()).Resolve<IParentalGate>();
        var home = ParentalGateCamera.Instance!.container = new SceneObject("Gates");
        Assert.True(gate.Show(new ParentalGateConfig(ParentalGateSource.Default), new ParentalGateEvents(_ => answers.Add("closed"), _ => answers.Add("passed"))));
        Pass(0.6f);
        Assert.Same(home.Transform, Scenes.All<ParentalGateSwipeUIView>().Single().Transform.Parent);
        // Against the clock, and then right through the middle.
        Lead(0, -30, -90, -180, -270, -360);
        Lead(0, 180, 350, 359);
        Assert.Empty(answers);
        Lead(0, 60, 120, 180, 240, 300, 355);
        Assert.Equal(["passed"], answers);

        static void Lead(params int[] angles)
        {
            Press(At(angles[0]), true);
            foreach (var angle in angles)
            {
                Input.Feed(InputEvent.MouseMove(OnScreen(At(angle))));
                Frames(2);
            }
            Press(At(angles[^1]), false);
            Frames(2);
        }

        static Vector2 At(int angle) => new Vector2(828, 368) + 150 * new Vector2(MathF.Sin(angle * MathF.PI / 180), -MathF.Cos(angle * MathF.PI / 180));
    }
}
