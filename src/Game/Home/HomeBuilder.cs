using Vuro.ToolKit.Enums;

namespace Game;

/// <summary>Builds the home screen; it sleeps until the navigator begins.</summary>
public static class HomeBuilder
{
    // From back to front, around the easel.
    private const float JarDepth = 220, CellDepth = 190, BlankDepth = 15;

    /// <summary>How far above the middle of a note its tape is.</summary>
    private const float TapeHeight = 70;

    /// <summary>The clips of the notes move them by their names.</summary>
    private static readonly (string Name, string Drawing, float X, float Y, float Turn)[]
        Cells =
        [
            ("cell-1", "cell-grid", 1050, 96, 3), ("cell-2", "cell-cream", 1086, 260, -2.5f), ("cell-3", "cell-dots", 1050, 424, 2),
            ("cell-4", "cell-cream", 262, 160, -3), ("cell-5", "cell-grid", 232, 324, 2),
        ],
        CellsAbove =
        [
            ("cell-1", "cell-grid", 420, -86, 3), ("cell-2", "cell-cream", 640, -102, -2.5f), ("cell-3", "cell-dots", 860, -86, 2),
            ("cell-4", "cell-cream", 341, 130, -3), ("cell-5", "cell-grid", 939, 130, 2),
        ];

    /// <summary>Of its touch area.</summary>
    private const float RoundButtonSize = 72;

    /// <param name="mainCamera">Rests where the home screen wants it; the other screens fly it to what they show.</param>
    /// <param name="interfaceCamera">Shows what stays in its place on the screen.</param>
    public static StartModule Build(Camera mainCamera, Camera interfaceCamera, CharactersLoader animals)
    {
        using var hold = Scenes.HoldWakes();
        var frame = new HomeFrame(interfaceCamera);
        frame.Show(mainCamera);
        var root = new SceneObject("StartModule");
        root.SetActive(false);
        var module = root.AddComponent<StartModule>();
        module.easel = EaselBuilder.Add(root.Transform);
        module.itemsContainer = AddItems(root.Transform, frame);
        module.pencil = AddJar(root.Transform, frame.IsUpright ? 320 : 198);
        // Beside an easel in an upright window there is no room.
        if (PromoSlotBuilder.IsWanted && !frame.IsUpright) module.promo = PromoSlotBuilder.Add(root.Transform);

        var canvas = new SceneObject("Buttons", root.Transform) { Layer = interfaceCamera.Object.Layer };
        canvas.AddComponent<RectTransform>();
        canvas.AddComponent<Canvas>().Camera = interfaceCamera;
        module.buttonsContainerAnimator = canvas.AddComponent<Animator>();
        module.buttonsContainerAnimator.Controller = ScreenKit.Controller("home-buttons");
        var top = WindowLayout.AddSheet("Top", canvas.Transform, 0).Transform;
        AddInfoButton(top);
        AddMusicButton(top);
        module.selectScroll = StripBuilder.Add(canvas.Transform, frame, animals);
        module.pagination = StripBuilder.AddPagination(module.selectScroll, animals);

        module.meetingSystem = root.AddComponent<MeetingSystem>();
        var popUps = module.meetingSystem.menuSequence = root.AddComponent<MenuSequenceView>();
        popUps.scroll = module.selectScroll;
        popUps.defaultSequence = [UnitType.FullDisk, UnitType.PrivacyBanner];
        popUps.colliders = [module.easel.GetComponent<Collider2D>()!, module.pencil.GetComponent<Collider2D>()!, .. module.itemsContainer.itemCells.Select(c => c.GetComponent<Collider2D>()!)];
        module.easel.Object.AddComponent<SelectionRank>().isFirst = true;
        KeyboardSelection.Add(root, interfaceCamera);
        return module;
    }

    private static ItemsContainerBehaviour AddItems(Transform parent, HomeFrame frame)
    {
        var items = new SceneObject("Items", parent).AddComponent<ItemsContainerBehaviour>();
        items.Object.AddComponent<Animator>().Controller = ScreenKit.Controller("home-cells");
        items.Object.AddComponent<SelectionGroup>();
        var cells = frame.IsUpright ? CellsAbove : Cells;
        items.itemCells = [.. cells.Select(c => AddCell(c.Name, c.Drawing, c.X, c.Y - frame.Spare / 4, c.Turn, items.Transform))];
        return items;
    }

    /// <summary>It hangs on its tape.</summary>
    private static ItemContainerCellBehaviour AddCell(string name, string drawing, float x, float y, float turn, Transform parent)
    {
        var tape = new SceneObject(name, parent);
        tape.Transform.Position = WindowLayout.ToWorld(x, y - TapeHeight, CellDepth);
        var cell = new SceneObject("Cell", tape.Transform).AddComponent<ItemContainerCellBehaviour>();
        cell.Transform.Position = WindowLayout.ToWorld(x, y, CellDepth);
        cell.Tape = tape;
        WindowLayout.Build("Note", cell.Transform, drawing, x, y, CellDepth);
        // What fills the screen when the item was chosen.
        EaselBuilder.AddSheetOfPaper("Blank", cell.Transform, x, y + 10, BlankDepth, 0.3f).SetActive(false);
        cell.Container = new SceneObject("Container", cell.Transform);
        cell.Container.Transform.LocalPosition = new Vector3(0, 0, -10);
        tape.Transform.LocalEulerAngles = new Vector3(0, 0, turn);
        // The item hangs straight, as it will be painted.
        cell.Container.Transform.LocalEulerAngles = new Vector3(0, 0, -turn);
        cell.Object.AddComponent<BoxCollider2D>().Size = new Vector2(165, 160) * WindowLayout.Pixel;
        cell.Object.AddComponent<Animator>().Controller = ScreenKit.Controller("home-cell");
        ScreenKit.ActOnRelease(cell.widgetSettings);
        return cell;
    }

    private static void AddInfoButton(Transform sheet)
    {
        var place = WindowLayout.Add("Info", sheet, 52, RoundButtonPlace(sheet), 0, 0);
        WindowLayout.AddPicture("Picture", place.Transform, "button-info", 0, 0);
        place.Object.AddComponent<BoxCollider2D>().Size = new Vector2(RoundButtonSize) * WindowLayout.Pixel;
        var opener = place.Object.AddComponent<QoltOpenUIView>();
        opener.modeUIView = QuentaAppUIViewMode.InfoView;
        // Far enough for the gates that lead on from there.
        opener.positionUIView = new Vector3(0, 0, 1500);
        ScreenKit.ActOnRelease(opener.widgetSettings);
    }

    private static void AddMusicButton(Transform sheet)
    {
        var music = new SceneObject("Music", sheet).AddComponent<MusicButtonBehaviour>();
        music.on = AddRoundButton("button-music-on", 128, sheet);
        music.off = AddRoundButton("button-music-off", 128, sheet);
    }

    private static ButtonBehaviour AddRoundButton(string drawing, float x, Transform sheet)
    {
        var place = WindowLayout.Add(drawing, sheet, x, RoundButtonPlace(sheet), 0, 0);
        WindowLayout.AddPicture("Shadow", place.Transform, drawing, 0, 0, part: "shadow");
        var thing = WindowLayout.AddPicture("Thing", place.Transform, drawing, 0, 0, part: "thing");
        place.Object.AddComponent<BoxCollider2D>().Size = new Vector2(RoundButtonSize) * WindowLayout.Pixel;
        place.Object.AddComponent<SinkingThing>().thing = thing.Transform;
        var button = place.Object.AddComponent<ButtonBehaviour>();
        button.reactToClickOnly = button.waitsForRelease = true;
        return button;
    }

    /// <summary>At the upper edge of the window, however much higher than the sheet that is.</summary>
    private static float RoundButtonPlace(Transform sheet) => 52 - WindowLayout.RoomAround(sheet).Above;

    private static RandomAnimationBehaviour AddJar(Transform parent, float x)
    {
        var jar = WindowLayout.Build("Pencil", parent, "jar", x, 481, JarDepth);
        jar.AddComponent<Animator>().Controller = ScreenKit.Controller("jar");
        jar.AddComponent<BoxCollider2D>().Size = new Vector2(210, 350);
        jar.AddComponent<Plaything>();
        return jar.AddComponent<RandomAnimationBehaviour>();
    }
}
