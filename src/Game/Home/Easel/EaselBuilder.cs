namespace Game;

/// <summary>Builds the easel of the home screen, with the page that turns.</summary>
internal static class EaselBuilder
{
    // From back to front. The growing paper comes to lie between the animal and everything else.
    private const float EaselDepth = 200, AnimalDepth = 100, RollDepth = 30, ClipDepth = 20;

    public static EaselBehaviour Add(Transform parent)
    {
        var easel = new SceneObject("Easel", parent).AddComponent<EaselBehaviour>();
        easel.Transform.Position = WindowLayout.ToWorld(640, 250, AnimalDepth);
        // With the feet, and so much that the frame of the selection keeps clear of the paper's lines.
        easel.Object.AddComponent<BoxCollider2D>().Size = new Vector2(444, 444) * WindowLayout.Pixel;

        var paper = new SceneObject("Paper", easel.Transform);
        var drawing = WindowLayout.Build("easel", paper.Transform, "easel", 640, 291, EaselDepth);
        var clip = drawing.Transform.Find("clip")!;
        clip.Position = clip.Position with { Z = ClipDepth };
        clip.RecursiveSetLayer(GameLayers.OverPages);
        AddSheetOfPaper("old page", paper.Transform, 640, 291, EaselDepth, 1).Transform.RecursiveSetLayer(GameLayers.OldPage);

        var roll = WindowLayout.Build("roll", paper.Transform, "page-roll", 640, 478, RollDepth, 0.97f);
        roll.Transform.RecursiveSetLayer(GameLayers.OverPages);
        roll.SetActive(false);
        var turn = roll.AddComponent<PageTurn>();
        turn.pageCamera = GameCameras.Add("Page Camera", 1, CameraClear.Nothing, 1 << GameLayers.OldPage | 1 << GameLayers.OverPages, parent);
        turn.pageCamera.Enabled = false;

        easel.characterContainer = AddPlace("Animal");
        easel.backCharacterContainer = AddPlace("Next animal");
        easel.paperAnimator = paper.AddComponent<Animator>();
        easel.paperAnimator.Controller = ScreenKit.Controller("easel");
        return easel;

        SceneObject AddPlace(string name)
        {
            var place = new SceneObject(name, paper.Transform);
            place.Transform.Position = WindowLayout.ToWorld(640, 470, AnimalDepth);
            return place;
        }
    }

    /// <summary>An empty one, as on the easel.</summary>
    public static SceneObject AddSheetOfPaper(string name, Transform parent, float x, float y, float depth, float scale)
    {
        var sheet = WindowLayout.Build(name, parent, "easel", x, y, depth, scale);
        foreach (var part in sheet.Transform.Children) part.Object.SetActive(part.Object.Name == "paper");
        return sheet;
    }
}
