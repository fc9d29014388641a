using Vuro.Painting;

namespace Game;

/// <summary>Builds the drawing screen, which sleeps until something is to be drawn, and the painting itself, which goes on saving after it.</summary>
public static class DrawBuilder
{
    /// <summary>Where the animal that watches has its stage: out of the main camera's sight.</summary>
    private const float CellPlace = 20000;

    /// <summary>Of the panel on which an animal watches, as the layout counts.</summary>
    private static readonly Vector2 PortraitPlace = new(116, 362), PortraitSize = new(221, 268);

    private const float HandDepth = -300;

    /// <summary>Of tools and palettes together, from the window's edge.</summary>
    private const float PanelsDepth = 316;

    /// <summary>They and the lines to follow are so much larger in a window that is higher than wide, where all else is small.</summary>
    private const float UprightGrowth = 1.35f;

    /// <param name="interfaceCamera">Shows what stays in its place on the screen; its object's layer is the interface's.</param>
    public static DrawModule Build(Camera interfaceCamera)
    {
        using var hold = Scenes.HoldWakes();
        Vuro.Modules.ToolKit.Scenario.ScenarioStages.Register();
        // Panels leave the page its width where a window is higher than wide.
        var isUpright = interfaceCamera.Aspect < 1;
        var growth = isUpright ? UprightGrowth : 1;
        var hint = AddPainting(interfaceCamera, growth);
        var root = new SceneObject("DrawModule");
        root.SetActive(false);
        var module = root.AddComponent<DrawModule>();
        var canvas = new SceneObject("Canvas", root.Transform) { Layer = interfaceCamera.Object.Layer };
        canvas.AddComponent<RectTransform>();
        canvas.AddComponent<Canvas>().Camera = interfaceCamera;
        var edge = isUpright ? WindowLayout.AddLayer("Lower edge", canvas.Transform, isTurned: true) : canvas.Transform;
        var left = WindowLayout.AddSheet("Left", canvas.Transform, 0).Transform;

        module.homePresenter = HomeButton.Add(left);
        module.characterPresenter = AddWatchingPlace(root.Transform, isUpright);
        module.banners = canvas.AddComponent<BannersBehaviour>();
        module.banners.uiCamera = interfaceCamera;
        // Frames beside the moving things, since they are measured before those have arrived.
        var panels = AddFrame("Panels", 1, 1280 - PanelsDepth * growth / 2, PanelsDepth * growth);
        if (isUpright) (module.banners.watchingPlaceAbove, module.banners.objectsBannerDown) = (AddFrame("Watching place", 0, 150, 300), [panels]);
        else (module.banners.objectsBannerLeft, module.banners.objectsBannerRight) = ([AddFrame("Watching place", 0, 113, 226)], [panels]);

        module.drawingSystem = canvas.AddComponent<DrawingUISystem>();
        module.drawingSystem.uiAnimator = canvas.AddComponent<Animator>();
        module.drawingSystem.uiAnimator.Controller = MakeController();
        var presenter = module.drawingSystem.drawingUIPresenter = AddPresenter(canvas, edge, growth);
        hint.ToolToTake = () => presenter.ToolToTake;
        module.banners.clearView = canvas.AddComponent<ClearView>();
        var portraitPlace = isUpright ? PortraitPlace - WatchingCamera.HighCorner - new Vector2(0, WindowLayout.RoomAround(left).Above) : PortraitPlace;
        var portrait = WindowLayout.Add("Portrait", left, portraitPlace.X, portraitPlace.Y, PortraitSize.X, PortraitSize.Y);
        module.banners.clearView.SetUp(interfaceCamera, portrait, [module.homePresenter, .. presenter.buttonPreviousObjects, .. presenter.buttonNextObjects]);
        return module;

        SceneObject AddFrame(string name, float side, float x, float width) =>
            WindowLayout.Add(name, WindowLayout.AddSheet("Covered", edge, side).Transform, x, 360, width, 720).Object;
    }

    private static PaintableHintAnimator AddPainting(Camera interfaceCamera, float growth)
    {
        var painting = new SceneObject("Painting");
        var controller = painting.AddComponent<PaintController>();
        controller.Manager = painting.AddComponent<PaintableManager>();
        (controller.GuideColor, controller.PaperColor, controller.GuideThickness) = (new Color32(30, 33, 58, 70), Color.White.WithAlpha(0.85f), 19 * growth);
        // What is finished and lies in front of a part stays there while the part is painted.
        controller.Manager.RenderQueue = -1000;
        controller.Manager.CoversOf = FigurePart.CoversOf;
        // A child must not be hurried: a step ends by itself only when all of it is painted and nobody has touched anything for long.
        (controller.SufficientCompleteness, controller.DelayBeforeAccept) = (0.9f, 8);
        controller.MaterialOverride = PaintController.MaterialOverrideType.Always;
        controller.FillingMaterial = Resources.Load<Material>("Painting/Materials/fill");
        controller.FillingSound = Resources.Load<AudioClip>("Sounds/Fill");
        var hand = WindowLayout.Build("HelpHand", painting.Transform, "hint-hand", 0, 0, HandDepth);
        foreach (var drawn in hand.GetComponentsInChildren<Renderer>(includeInactive: true)) (drawn.Enabled, drawn.Object.Layer) = (false, interfaceCamera.Object.Layer);
        var hint = painting.AddComponent<PaintableHintAnimator>();
        (hint.HelpHand, hint.Sound) = (hand.Transform, Resources.Load<AudioClip>("Sounds/Hint"));
        // As long as the arrow is asleep, in every step.
        (hint.HandCamera, hint.HelpHandOneDetail, hint.AutoShowDelay, hint.DisableOnCompleteness) = (interfaceCamera, false, 6, controller.RequiredCompleteness);
        return hint;
    }

    /// <param name="edge">The canvas on whose right edge the panels are.</param>
    private static DrawingUIPresenter AddPresenter(SceneObject canvas, Transform edge, float growth)
    {
        var right = WindowLayout.AddLayer("Right", edge);
        // Above panels that lie, both arrows come with them, and the one that leads on has the other corner.
        var above = WindowLayout.IsLying(edge) ? WindowLayout.AddLayer("Above", right, isTurned: true) : null;
        var (previous, next) = (WindowLayout.AddSheet("Way back", above ?? canvas.Transform, 0), WindowLayout.AddSheet("Way on", above ?? right, 1));
        if (above != null)
        {
            previous.AnchoredPosition += new Vector2(0, PanelsDepth * growth) * WindowLayout.Pixel;
            next.AnchoredPosition += new Vector2(1182 - 854, PanelsDepth * growth) * WindowLayout.Pixel;
        }
        var sheet = WindowLayout.Add("Panels", WindowLayout.AddSheet("Sheet", right, 1).Transform, 1280, 360, 1280, 720);
        sheet.Pivot = new Vector2(1, 0.5f);
        var panels = sheet.Transform;
        panels.LocalScale = new Vector3(growth, growth, 1);
        var presenter = canvas.AddComponent<DrawingUIPresenter>();
        presenter.buttonPreviousObjects = [StepArrows.AddPrevious(previous.Transform)];
        presenter.buttonNextObjects = [StepArrows.AddNext(next.Transform)];
        presenter.tools = [.. DrawingTool.All.Select(t => ToolEquipment.Load(t, panels))];
        presenter.chooseModePresenter = DrawingPanels.AddTools(panels, DrawingTool.All);
        // A sticker comes out of its own palette.
        Component[] covers = [presenter.chooseModePresenter, .. presenter.Palettes.Where(p => p != presenter.stickerPanel)];
        presenter.stickerDeathZones = [.. covers.Select(c => c.Transform.Find("Background")!.Object)];

        // Large enough for a finger to see around it.
        presenter.stickerBaseScale = 8;

        presenter.drawingSystemDataHolder = Resources.Load<DrawingSystemDataHolder>("DrawingSystemData")!;
        presenter.fillingMaterial = Resources.Load<Material>("Painting/Materials/fill")!;
        return presenter;
    }

    /// <summary>The corner from which an animal watches how one of its items is painted.</summary>
    /// <param name="isUpright">The house lies between it and the window's left side, so it comes from above.</param>
    private static CharacterPresenter AddWatchingPlace(Transform parent, bool isUpright)
    {
        var place = new SceneObject("CharacterPresenter", parent);
        place.SetActive(false);
        place.Transform.LocalPosition = new Vector3(CellPlace, 0, 0);
        var presenter = place.AddComponent<CharacterPresenter>();
        place.AddComponent<Animator>().Controller = new AnimatorController
        {
            Name = "watching",
            Triggers = ["Hide"],
            States = [ScreenKit.State("Show", isUpright ? "watching-show-above" : "watching-show"), ScreenKit.State("Hide", isUpright ? "watching-hide-above" : "watching-hide")],
            Ways = [new AnimatorWay { From = "Show", To = "Hide", When = "Hide", Blend = 0 }],
        };
        var camera = GameCameras.Add("Camera", 1, CameraClear.Depth, ~(1 << GameLayers.Interface | 1 << GameLayers.Menus), place.Transform);
        camera.Transform.LocalPosition = new Vector3(0, 0, camera.Transform.Position.Z);
        camera.Object.AddComponent<WatchingCamera>();
        BannerCameras.KeepAbove(camera);
        var stage = new SceneObject("Stage", place.Transform).Transform;
        stage.LocalPosition = default;
        var panel = WindowLayout.Build("Panel", stage, "panel-watch", 0, 0, 0).Transform;
        panel.LocalPosition = WindowLayout.ToWorld(PortraitPlace.X, PortraitPlace.Y, 500);
        presenter.characterCell = AddCell("characterCell", WindowLayout.ToWorld(PortraitPlace.X, PortraitPlace.Y + 112, 0));
        presenter.itemCell = AddCell("itemCell", default);
        return presenter;

        SceneObject AddCell(string name, Vector3 position)
        {
            var cell = new SceneObject(name, stage);
            cell.Transform.LocalPosition = position;
            return cell;
        }
    }

    private static AnimatorController MakeController() => new()
    {
        Name = "drawing",
        Triggers = ["Show", "ShowX", "Hide"],
        States = [ScreenKit.State("Away", "drawing-away"), ScreenKit.State("Show", "drawing-show"), ScreenKit.State("Hide", "drawing-hide")],
        Ways =
        [
            new AnimatorWay { From = "Away, Hide", To = "Show", When = "Show", Blend = 0 },
            new AnimatorWay { From = "Away, Hide", To = "Show", When = "ShowX", Blend = 0 },
            new AnimatorWay { From = "Show", To = "Hide", When = "Hide", Blend = 0 },
        ],
    };
}
