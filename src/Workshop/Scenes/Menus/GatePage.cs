/*
 * Offers a key for each kind of parental gate and writes the outcome into the page's lowest line.
 * Most keys go through Show, which sets the task, opens the gate and hands it a callback. Some use
 * the project's shared gate, others get a new one from MakeGate with a manifest of its own.
 * ShowMarker adds to a gate that Show has just opened, and Describe only reads settings.
 */
using Game;
using Vuro.ToolKit.ApplicationState;
using Vuro.ToolKit.Core.Configuration;
using Vuro.ToolKit.Core.Engine;
using Vuro.ToolKit.Logging.Core;
using Vuro.ToolKit.StandardMenus;
using Vuro.ToolKit.StandardMenus.ParentalGate;
using Vuro.ToolKit.StandardMenus.ParentalGate.Enums;
using Vuro.ToolKit.StandardMenus.ParentalGate.Events;
using Vuro.ToolKit.StandardMenus.ParentalGate.Interfaces;
using Vuro.ToolKit.StandardMenus.ParentalGate.Logging;
using Vuro.ToolKit.StandardMenus.ParentalGate.Service;
using Vuro.ToolKit.StandardMenus.ParentalGate.Settings;
using Vuro.ToolKit.StandardMenus.ParentalGate.UIView;

namespace Workshop;

/// <summary>Every gate for grown-ups, and how it ended.</summary>
public static class GatePage
{
    public static void Fill(MenuPage page)
    {
        var gate = ServiceContainer.Project!.Resolve<IParentalGate>();
        // Each pass has its own task variable, so a key keeps the task it was made with.
        foreach (var task in new[] { ParentalGateLogic.Sum, ParentalGateLogic.Age, ParentalGateLogic.Numbers, ParentalGateLogic.Swipe })
            page.AddKey($"{task}", () => Show(page, gate, task));
        // Gate and container are made anew at each press. Swipe has to agree with the logic that
        // MakeGate enters for the ring template.
        page.AddKey("Ring, contained", () => Show(page, new ParentalGateWithContainer(MakeGate(RingGateBuilder.Template), new ParentalGateContainer()), ParentalGateLogic.Swipe));
        page.AddKey("Marked digits", () => ShowMarker(page, gate));
        page.AddKey("Full screen", () => Show(page, MakeGate("MeshUI/ParentalGate/sum", "MeshUI/ParentalGate/page"), ParentalGateLogic.Sum));
        page.AddKey("Title in a band", () => Show(page, MakeGate("MeshUI/ParentalGate/sum", BandBackgroundBuilder.Template), ParentalGateLogic.Sum));
        page.AddKey("Two fingers", () => OlderGates.ShowTwoFingers(page));
        page.AddKey("Older sum", () => OlderGates.ShowSum(page));
        page.AddKey("Settings", () => Describe((ParentalGateSettings)gate.Settings));
        page.AddKey("Quiet log", static () =>
        {
            LoggerKernel.RegisterFilters([new ParentalGateLogFilter()]);
            return "From now on no gate writes into the log.";
        });
    }

    private static string? Show(MenuPage page, IParentalGate gate, ParentalGateLogic task)
    {
        // The choice is not put back afterwards, so the Settings key can report the task last
        // shown by the shared gate.
        gate.Settings.SetDefaultLogic(nameof(ParentalGateSource.Default), task);
        var events = new ParentalGateEvents(Tell, Tell);
        return gate.Show(new ParentalGateConfig(ParentalGateSource.Default), events) ? null : "Another gate is open.";

        // Serves both callbacks, so either ending is reported; the answer is added only if there
        // is one.
        void Tell(ParentalGateEventArgs end) => page.Tell($"{end.Logic}: {end.CloseAction}, attempts: {end.NumberOfAttempts}{(end.Answer == null ? "" : $", answer: {end.Answer}")}");
    }

    /// <summary>As a program has it whose manifest names only this template.</summary>
    private static ParentalGateMenu MakeGate(string template, string background = "MeshUI/ParentalGate/background")
    {
        var services = ServiceContainer.Project!;
        var manifest = new StandardMenusManifest();
        // The manifest has one entry, so the logic passed to Show must match it: Swipe for the
        // ring, Sum for other templates.
        manifest.ParentalGate.MenuList.Add(new() { Logic = template == RingGateBuilder.Template ? ParentalGateLogic.Swipe : ParentalGateLogic.Sum, Template = template });
        manifest.ParentalGateBackground.MenuList.Add(new() { Template = background });
        return new(services.Resolve<IConfigurationSource>(), services.Resolve<IServiceStateChangeToken<bool>>("preferences_remote_state"),
            new ParentalGateUILoader(services.Resolve<IUILoader>(), manifest), AppState.instance);
    }

    private static string? ShowMarker(MenuPage page, IParentalGate gate)
    {
        // The pad exists only once the gate is open, so a refusal has to end the method here.
        if (Show(page, gate, ParentalGateLogic.Numbers) is { } refusal) return refusal;
        // Keeps the marker from waking before its pad and picture are set.
        using var hold = Scenes.HoldWakes();
        var pad = Scenes.All<ParentalGateNumberPad>().Single();
        var marker = pad.Object.AddComponent<ParentalGateNumberMarker>();
        marker.pad = pad;
        marker.highlightSceneObject = WindowLayout.AddPicture("Marker", pad.Transform, "chosen-sun", 0, 0, 0.8f).Object;
        // Puts the picture ahead of the pad's other children.
        marker.highlightSceneObject.Transform.SiblingIndex = 0;
        return null;
    }

    private static string Describe(ParentalGateSettings settings)
    {
        var usual = settings.GetLogic(ParentalGateSource.Default);
        // Lists just the sources that differ from the default. If that is Sum and a single source
        // has Age, the text begins with Sum, followed by that source and Age.
        var others = Enum.GetValues<ParentalGateSource>().Where(s => settings.GetLogic(s) != usual).Select(s => $", {s}: {settings.GetLogic(s)}");
        return $"{usual}{string.Concat(others)}; answers: {settings.GetMaxCount()}, sums up to {settings.GetSumMaxValue()}" +
            (new ParentalGateDebugSettings(settings).RemoteKey.IsDefaultValue ? " (built in)" : " (remote)");
    }
}
