using Vuro.ToolKit.Logging.Core.Interfaces;
using Vuro.ToolKit.Logging.Core;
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
    private readonly UsableTemplates<ParentalGateMenuEntry> menus;
    private readonly UsableTemplates<BackgroundMenuEntry> backgrounds;

    public ParentalGateUILoader(IUILoader uiLoader, StandardMenusManifest manifest)
    {
        this.uiLoader = uiLoader;
        menus = new(manifest.ParentalGate, "ParentalGate", "menus", log, static t => t.GetComponent<ParentalGateUIView>() == null ? "has no ParentalGateUIView component" : null);
        backgrounds = new(manifest.ParentalGateBackground, "ParentalGateBackground", "backgrounds", log, static _ => null);
    }

    public ParentalGateUIView? Load(ParentalGateConfig config, ParentalGateSettings settings)
    {
        var view = LoadMenu(config, settings);
        var background = LoadBackground(config, settings);
        // Nobody could answer one that lies below something that sleeps.
        if (view is { Object.IsActiveInHierarchy: true } && background != null)
        {
            Configure(view, background, config, settings);
            return view;
        }
        EngineObject.Destroy(view?.Object);
        EngineObject.Destroy(background);
        return null;
    }

    private ParentalGateUIView? LoadMenu(ParentalGateConfig config, ParentalGateSettings settings)
    {
        var logic = settings.GetLogic(config.Source);
        // No design stands for any.
        (ParentalGateLogic Logic, string? Design)[] wishes =
        [
            (logic, settings.GetDesign(logic)), (logic, ParentalGateSettings.FallbackDesign), (logic, null),
            (ParentalGateSettings.FallbackLogic, ParentalGateSettings.FallbackDesign), (ParentalGateSettings.FallbackLogic, null),
        ];
        return wishes.Distinct().Select(w => FindMenu(w.Logic, w.Design)).OfType<ParentalGateMenuEntry>().Concat(menus.All)
            .Select(m => Make(m, config)).FirstOrDefault(v => v != null);
    }

    private ParentalGateMenuEntry? FindMenu(ParentalGateLogic logic, string? design)
    {
        var found = menus.Find(m => m.Logic == logic && (design == null || m.Design.Equals(design, StringComparison.InvariantCultureIgnoreCase)));
        if (found == null && !menus.IsEmpty)
            log.Error(design == null ? $"ParentalGate menu with {logic} logic was not found" : $"ParentalGate menu with {logic} logic and '{design}' design was not found");
        return found;
    }

    private ParentalGateUIView? Make(ParentalGateMenuEntry menu, ParentalGateConfig config)
    {
        if (uiLoader.Load(menu.Load()!, config)?.GetComponent<ParentalGateUIView>() is { } view)
        {
            (view.Logic, view.Design) = (menu.Logic, menu.Design.ToLowerInvariant());
            return view;
        }
        log.Error($"Failed to load ParentalGate menu object: {config.Source}, logic = {menu.Logic}, design = '{menu.Design}'");
        return null;
    }

    private SceneObject? LoadBackground(ParentalGateConfig config, ParentalGateSettings settings)
    {
        var isFullscreen = settings.GetFullscreen(config.Source);
        var wanted = backgrounds.Find(b => b.IsFullscreen == isFullscreen);
        if (wanted == null && !backgrounds.IsEmpty) log.Error($"A {(isFullscreen ? "" : "non-")}fullscreen ParentalGate background was not found");
        foreach (var background in new[] { wanted }.OfType<BackgroundMenuEntry>().Concat(backgrounds.All))
        {
            if (uiLoader.Load(background.Load()!, MenuConfig.Empty) is { } made) return made;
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

public static class GateLog
{
    /// <summary>By which filters can silence all that the gate says.</summary>
    public const string Tag = "ParentalGateLog";
}

/// <summary>The entries of a group of the manifest that are of use. Each is looked at when it may be needed, since that builds its template.</summary>
/// <param name="plural">What the log calls all of them.</param>
/// <param name="faultOf">What is wrong with a template; none if it can be used.</param>
internal sealed class UsableTemplates<T>(MenuGroup<T> group, string name, string plural, ILog log, Func<SceneObject, string?> faultOf) where T : MenuEntry
{
    private readonly List<T> entries = [.. group.MenuList];

    /// <summary>Nothing is left to look for, and the log has told it.</summary>
    public bool IsEmpty { get; private set; }

    public IEnumerable<T> All => entries.ToList().Where(e => Find(other => other == e) != null);

    /// <summary>The first that fits.</summary>
    public T? Find(Predicate<T> fits)
    {
        while (entries.Find(fits) is { } entry)
        {
            if (FaultOf(entry) is not { } fault) return entry;
            log.Error($"{name} MenuEntry '{entry.Design}' {fault}");
            entries.Remove(entry);
        }
        if (entries.Count > 0 || IsEmpty) return null;
        IsEmpty = true;
        log.Error($"No valid ParentalGate {plural} were defined!");
        return null;
    }

    private string? FaultOf(T entry) => entry.Load() is { } template ? faultOf(template) : "has no template";
}
