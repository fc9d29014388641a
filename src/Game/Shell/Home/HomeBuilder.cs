/*
 * Assembles the home screen below one sleeping root and wires its parts into the StartModule that
 * it returns. The easel, the note cells and the jar are placed in the world by window coordinates
 * and a depth, while the buttons, the strip and its pagination go on a canvas of the interface
 * camera. The pop-ups and the keyboard selection come last, because they gather colliders and the
 * scroll from what was built before. Animator controllers are loaded by name through one helper.
 */
using System.Numerics;
using Vuro.Engine;

namespace Game;

/// <summary>Builds the home screen; it sleeps until the navigator begins.</summary>
public static class HomeBuilder
{
    // From back to front. The growing paper comes to lie between the animal and everything else.
    private const float JarDepth = 220, EaselDepth = 200, CellDepth = 190, AnimalDepth = 100, RollDepth = 30, ClipDepth = 20, BlankDepth = 15;

    /// <summary>How far above the middle of a note its tape is.</summary>
    private const float TapeHeight = 70;

    /// <summary>
    /// Window coordinates, with the turn in degrees. The rows are 164 apart and a cell's collider
    /// is 160 high, so before turning 4 pixels stay free between neighbours.
    /// </summary>
    private static readonly (string Drawing, float X, float Y, float Turn)[] Cells =
        [("cell-grid", 1050, 96, 3), ("cell-cream", 1086, 260, -2.5f), ("cell-dots", 1050, 424, 2)];

    /// <param name="interfaceCamera">Shows what stays in its place on the screen.</param>
    public static StartModule Build(Camera interfaceCamera, CharactersLoader animals)
    {
        // Held until this method returns, because components are added first and get their fields
        // afterwards; a Wake in between would find them empty.
        using var hold = Scenes.HoldWakes();
        var root = new SceneObject("StartModule");
        root.SetActive(false);
        var module = root.AddComponent<StartModule>();
        module.easel = AddEasel(root.Transform);
        module.itemsContainer = AddItems(root.Transform);
        module.pencil = AddJar(root.Transform);

        // Takes the layer of the interface camera, so that this camera shows it; the selection
        // frame gets the same layer below.
        var canvas = new SceneObject("Buttons", root.Transform) { Layer = interfaceCamera.Object.Layer };
        canvas.AddComponent<RectTransform>();
        canvas.AddComponent<Canvas>().Camera = interfaceCamera;
        module.buttonsContainerAnimator = canvas.AddComponent<Animator>();
        module.buttonsContainerAnimator.Controller = Controller("home-buttons");
        AddMusicButton(WindowLayout.AddSheet("Top", canvas.Transform, 0).Transform);
        module.selectScroll = StripBuilder.Add(WindowLayout.AddSheet("Bottom", canvas.Transform, 0.5f).Transform, interfaceCamera);
        module.pagination = StripBuilder.AddPagination(module.selectScroll, animals);

        module.meetingSystem = root.AddComponent<MeetingSystem>();
        var popUps = module.meetingSystem.menuSequence = root.AddComponent<MenuSequenceView>();
        popUps.scroll = module.selectScroll;
        // Four colliders: the easel's and one for each of the three cells. AddEasel and AddCell
        // must have added them by now.
        popUps.colliders = [module.easel.GetComponent<Collider2D>()!, .. module.itemsContainer.itemCells.Select(c => c.GetComponent<Collider2D>()!)];
        // Has to stay last: it walks through the colliders that exist below the root, sleeping
        // ones too, and makes each a keyboard button. One added later could not be reached with
        // the arrow keys.
        KeyboardSelection.Add(root, module.easel.Object, canvas.Layer);
        return module;
    }

    /// <summary>
    /// A wrong name fails here, while building, rather than later as an animator that does nothing.
    /// </summary>
    public static AnimatorController Controller(string name) =>
        Resources.Load<AnimatorController>("Animation/controllers/" + name) ?? throw new ArgumentException($"There is no controller '{name}'.");

    private static EaselBehaviour AddEasel(Transform parent)
    {
        var easel = new SceneObject("Easel", parent).AddComponent<EaselBehaviour>();
        easel.Transform.Position = WindowLayout.ToWorld(640, 250, AnimalDepth);
        // The collider sits on the easel itself, while the animator is on the paper below it, so
        // the tap area stays put when the paper is animated.
        easel.Object.AddComponent<BoxCollider2D>().Size = new Vector2(420, 420) * WindowLayout.Pixel;

        var paper = new SceneObject("Paper", easel.Transform);
        var drawing = WindowLayout.Build("easel", paper.Transform, "easel", 640, 291, EaselDepth);
        var clip = drawing.Transform.Find("clip")!;
        // Brings the clip from the easel's depth of 200 to 20, before the animal at 100 and the
        // roll at 30; smaller depths are nearer.
        clip.Position = clip.Position with { Z = ClipDepth };
        SetLayer(clip, GameLayers.OverPages);

        SetLayer(AddSheetOfPaper("old page", paper.Transform, 640, 291, EaselDepth, 1).Transform, GameLayers.OldPage);

        var roll = WindowLayout.Build("roll", paper.Transform, "page-roll", 640, 478, RollDepth, 0.97f);
        SetLayer(roll.Transform, GameLayers.OverPages);
        // Put to sleep before PageTurn is added, so the roll is neither seen nor running until it
        // is woken.
        roll.SetActive(false);
        var turn = roll.AddComponent<PageTurn>();
        // The mask joins two layer bits, so this camera draws just the old page and what lies over
        // the pages. It clears nothing and thus keeps the picture beneath, and it stays off until
        // a page is turned.
        turn.pageCamera = GameCameras.Add("Page Camera", 1, CameraClear.Nothing, 1 << GameLayers.OldPage | 1 << GameLayers.OverPages, parent);
        turn.pageCamera.Enabled = false;

        easel.characterContainer = AddPlace("Animal");
        easel.backCharacterContainer = AddPlace("Next animal");
        easel.paperAnimator = paper.AddComponent<Animator>();
        easel.paperAnimator.Controller = Controller("easel");
        return easel;

        // Both places share one spot and depth, so the next animal can stand exactly where the
        // present one does.
        SceneObject AddPlace(string name)
        {
            var place = new SceneObject(name, paper.Transform);
            place.Transform.Position = WindowLayout.ToWorld(640, 470, AnimalDepth);
            return place;
        }
    }

    /// <summary>An empty one, as on the easel.</summary>
    private static SceneObject AddSheetOfPaper(string name, Transform parent, float x, float y, float depth, float scale)
    {
        var sheet = WindowLayout.Build(name, parent, "easel", x, y, depth, scale);
        // The drawing is that of the whole easel; of its direct children, only the one named
        // "paper" stays active.
        foreach (var part in sheet.Transform.Children) part.Object.SetActive(part.Object.Name == "paper");
        return sheet;
    }

    private static ItemsContainerBehaviour AddItems(Transform parent)
    {
        var items = new SceneObject("Items", parent).AddComponent<ItemsContainerBehaviour>();
        items.Object.AddComponent<Animator>().Controller = Controller("home-cells");
        items.itemCells = [.. Cells.Select(c => AddCell(c.Drawing, c.X, c.Y, c.Turn, items.Transform))];
        return items;
    }

    /// <summary>It hangs on its tape.</summary>
    private static ItemContainerCellBehaviour AddCell(string drawing, float x, float y, float turn, Transform parent)
    {
        var tape = new SceneObject(drawing, parent);
        // Window heights grow downwards, so the tape is above the note: for the first cell 96 - 70
        // = 26.
        tape.Transform.Position = WindowLayout.ToWorld(x, y - TapeHeight, CellDepth);
        var cell = new SceneObject("Cell", tape.Transform).AddComponent<ItemContainerCellBehaviour>();
        cell.Transform.Position = WindowLayout.ToWorld(x, y, CellDepth);
        WindowLayout.Build("Note", cell.Transform, drawing, x, y, CellDepth);
        // What fills the screen when the item was chosen.
        AddSheetOfPaper("Blank", cell.Transform, x, y + 10, BlankDepth, 0.3f).SetActive(false);
        // Lies 10 nearer than the note, so the item shows before it.
        cell.Container = new SceneObject("Container", cell.Transform);
        cell.Container.Transform.LocalPosition = new Vector3(0, 0, -10);
        // Turned only after the cell and its drawings were placed in world coordinates, so that
        // they swing along about the tape. With a turn of 3 the container below gets -3, which
        // leaves the item at 0.
        tape.Transform.LocalEulerAngles = new Vector3(0, 0, turn);
        // The item hangs straight, as it will be painted.
        cell.Container.Transform.LocalEulerAngles = new Vector3(0, 0, -turn);
        cell.Object.AddComponent<BoxCollider2D>().Size = new Vector2(165, 160) * WindowLayout.Pixel;
        cell.Object.AddComponent<Animator>().Controller = Controller("home-cell");
        ActOnRelease(cell.widgetSettings);
        return cell;
    }

    /// <summary>At once, not after the wobble.</summary>
    internal static void ActOnRelease(Vuro.ToolKit.StandardMenus.TouchWidget.ButtonWidgetSettings settings) =>
        (settings.asyncTouch, settings.asyncFrameRunTouch) = (true, 0);

    private static void AddMusicButton(Transform sheet)
    {
        // Both buttons lie at the same spot, one for each state of the music.
        var music = new SceneObject("Music", sheet).AddComponent<MusicButtonBehaviour>();
        music.on = AddRoundButton("button-music-on", 128, sheet);
        music.off = AddRoundButton("button-music-off", 128, sheet);
    }

    private static ButtonBehaviour AddRoundButton(string drawing, float x, Transform sheet)
    {
        // Shadow and thing are separate pictures because only the thing is handed to SinkingThing;
        // the shadow and the collider belong to the place.
        var place = WindowLayout.Add(drawing, sheet, x, 52, 0, 0);
        WindowLayout.AddPicture("Shadow", place.Transform, drawing, 0, 0, part: "shadow");
        var thing = WindowLayout.AddPicture("Thing", place.Transform, drawing, 0, 0, part: "thing");
        place.Object.AddComponent<BoxCollider2D>().Size = new Vector2(72) * WindowLayout.Pixel;
        place.Object.AddComponent<SinkingThing>().thing = thing.Transform;
        var button = place.Object.AddComponent<ButtonBehaviour>();
        button.reactToClickOnly = true;
        return button;
    }

    private static RandomAnimationBehaviour AddJar(Transform parent)
    {
        var jar = WindowLayout.Build("Pencil", parent, "jar", 198, 481, JarDepth);
        jar.AddComponent<Animator>().Controller = Controller("jar");
        return jar.AddComponent<RandomAnimationBehaviour>();
    }

    /// <summary>
    /// Reaches the children as well, so it has to be called after they were added.
    /// </summary>
    private static void SetLayer(Transform target, int layer) => Vuro.ToolKit.Core.Engine.Extensions.TransformExtensions.RecursiveSetLayer(target, layer);
}
