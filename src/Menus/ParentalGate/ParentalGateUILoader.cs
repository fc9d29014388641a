using Vuro.ToolKit.Logging.Core;
using Vuro.ToolKit.Logging.Core.Interfaces;
using Vuro.ToolKit.StandardMenus.ParentalGate.Enums;
using Vuro.ToolKit.StandardMenus.ParentalGate.Settings;
using Vuro.ToolKit.StandardMenus.ParentalGate.UIView;

namespace Vuro.ToolKit.StandardMenus.ParentalGate.Service;

public interface IParentalGateUILoader
{
    /// <summary>None when nothing could be made; the log says why.</summary>
    ParentalGateUIView? Load(ParentalGateConfig config, ParentalGateSettings settings);
}

/// <summary>Makes a gate: the task that the settings ask for, or else the nearest to it that there is, before its background.</summary>
public sealed class ParentalGateUILoader : IParentalGateUILoader
{
    private readonly ILog log = LogFactory.CreateFor<ParentalGateUILoader>(GateLog.Tag);
    private readonly IUILoader uiLoader;
    private readonly List<MenuInfo> menus = [];
    private readonly List<BackgroundInfo> backgrounds = [];

    private sealed record MenuInfo(SceneObject Template, string Design, ParentalGateLogic Logic);

    private sealed record BackgroundInfo(SceneObject Template, bool IsFullscreen);

    public ParentalGateUILoader(IUILoader uiLoader, StandardMenusManifest manifest)
    {
        this.uiLoader = uiLoader;
        foreach (var entry in manifest.ParentalGate.MenuList)
            if (ValidateTemplate("ParentalGate", entry) is { } template)
                if (template.GetComponent<ParentalGateUIView>() != null) menus.Add(new(template, entry.Design.ToLowerInvariant(), entry.Logic));
                else log.Error($"ParentalGate MenuEntry '{entry.Design}' has no ParentalGateUIView component");
        if (menus.Count == 0) log.Error("No valid ParentalGate menus were defined!");
        foreach (var entry in manifest.ParentalGateBackground.MenuList)
            if (ValidateTemplate("ParentalGateBackground", entry) is { } template)
                backgrounds.Add(new(template, entry.IsFullscreen));
        if (backgrounds.Count == 0) log.Error("No valid ParentalGate backgrounds were defined!");
    }

    public ParentalGateUIView? Load(ParentalGateConfig config, ParentalGateSettings settings)
    {
        var view = LoadMenu(config, settings);
        var background = LoadBackground(config, settings);
        if (view != null && background != null)
        {
            Configure(view, background, config, settings);
            return view;
        }
        EngineObject.Destroy(view?.Object);
        EngineObject.Destroy(background);
        return null;
    }

    private SceneObject? ValidateTemplate(string group, MenuEntry entry)
    {
        if (entry.Template is SceneObject template) return template;
        log.Error(entry.Template == null ? $"{group} MenuEntry '{entry.Design}' has no template" : $"{group} MenuEntry '{entry.Design}' template is not a SceneObject");
        return null;
    }

    private ParentalGateUIView? LoadMenu(ParentalGateConfig config, ParentalGateSettings settings)
    {
        var logic = settings.GetLogic(config.Source);
        // No design stands for any.
        (ParentalGateLogic Logic, string? Design)[] wishes =
        [
            (logic, settings.GetDesign(logic).ToLowerInvariant()), (logic, ParentalGateSettings.FallbackDesign), (logic, null),
            (ParentalGateSettings.FallbackLogic, ParentalGateSettings.FallbackDesign), (ParentalGateSettings.FallbackLogic, null),
        ];
        return wishes.Distinct().Select(w => FindMenu(w.Logic, w.Design)).OfType<MenuInfo>().Concat(menus)
            .Select(m => Make(m, config)).FirstOrDefault(v => v != null);
    }

    private MenuInfo? FindMenu(ParentalGateLogic logic, string? design)
    {
        if (menus.Count == 0) return null;
        var found = menus.Find(m => m.Logic == logic && (design == null || m.Design == design));
        if (found == null)
            log.Error(design == null ? $"ParentalGate menu with {logic} logic was not found" : $"ParentalGate menu with {logic} logic and '{design}' design was not found");
        return found;
    }

    private ParentalGateUIView? Make(MenuInfo menu, ParentalGateConfig config)
    {
        if (uiLoader.Load(menu.Template, config)?.GetComponent<ParentalGateUIView>() is { } view)
        {
            (view.Logic, view.Design) = (menu.Logic, menu.Design);
            return view;
        }
        log.Error($"Failed to load ParentalGate menu object: {config.Source}, logic = {menu.Logic}, design = '{menu.Design}'");
        return null;
    }

    private SceneObject? LoadBackground(ParentalGateConfig config, ParentalGateSettings settings)
    {
        var isFullscreen = settings.GetFullscreen(config.Source);
        var wanted = backgrounds.Find(b => b.IsFullscreen == isFullscreen);
        if (wanted == null && backgrounds.Count > 0) log.Error($"A {(isFullscreen ? "" : "non-")}fullscreen ParentalGate background was not found");
        foreach (var background in wanted == null ? backgrounds : backgrounds.Prepend(wanted))
        {
            if (uiLoader.Load(background.Template, MenuConfig.Empty) is { } made) return made;
            log.Error($"Failed to load ParentalGate background: {config.Source}, fullscreen = {background.IsFullscreen}");
        }
        return null;
    }

    private void Configure(ParentalGateUIView view, SceneObject background, ParentalGateConfig config, ParentalGateSettings settings)
    {
        // Below the view in any case, so that it goes with it.
        background.Transform.ResetToParent(view.BackgroundContainer?.Transform ?? view.Transform);
        if (Layers.Find(config.Layer) is { } layer) view.Transform.RecursiveSetLayer(layer);
        else log.Error($"Layer '{config.Layer}' not found; parental gate UI will be created on the Default layer");
        view.Background = background.GetComponent<FullscreenDialogBackgroundBase>();
        view.Source = config.Source;
        view.Settings = settings;
        view.DialogFittingOptions.Camera = config.Camera is { IsAlive: true } camera ? camera : Camera.Main;
        if (config.SortingOrder is { } order)
        {
            if (view.Canvas is { } canvas) canvas.SortingOrder = order;
            view.Background?.UpdateSortingOrder(order);
        }
        view.Initialize(config);
    }
}

internal static class GateLog
{
    /// <summary>By which filters can silence all that the gate says.</summary>
    public const string Tag = "ParentalGateLog";
}
