/*
 * Puts together the page of two flowers: it colours the guiding lines, builds both figures, pairs
 * them, and adds the sun, the pot and the buttons. Add runs once, and its local variables live on
 * in the button handlers, which share the settings, the hand and the glass. The order matters: the
 * flowers must exist before they are paired, and be paired before the plain colours are set up
 * from the twins.
 */
using System.Numerics;
using Game;
using Vuro.ToolKit.Core.Engine.Extensions;
using Vuro.ToolKit.LegacyDrawing;

namespace Workshop;

/// <summary>Two flowers whose parts are all painted at once, along guiding lines in place of drawn ones; a sun draws itself before.</summary>
public static class TwinsPage
{
    /// <summary>
    /// Apart is measured from the middle, so the flowers stand at -330 and 330.
    /// </summary>
    private const float Scale = 1.5f, Apart = 330, PotScale = 1.1f;

    private static readonly Color Line = new(0.55f, 0.68f, 0.76f), Filling = new(1, 0.97f, 0.86f);

    public static void Add(ContourAnalyzisSettings settings, DrawableHintAnimator hand, ToolBar bar)
    {
        var guides = settings.DrawingZoneMaterial!;
        guides.SetColor("_ColorR", Filling);
        guides.SetColor("_ColorB", Line);
        settings.FillingAndDrawingMaterial!.SetColor("_ColorR", Filling);
        settings.MarkerScale = 15;
        var (left, right) = (AddFlower("Left", -Apart), AddFlower("Right", Apart));
        var twins = new SceneObject("Twins").AddComponent<ContourTwins>();
        // Parts are matched by their order in the two figures, which works because AddFlower
        // builds both from the same drawing.
        twins.Pair(left, right);
        ContourControls.Add(settings, ContourScene.Figure, static () => true);
        var director = new SceneObject("Director").AddComponent<DrawAll>();
        // The flowers are drawn beforehand only when the sun is done, because until then it holds
        // the mouse and the marker size.
        SelfDrawnSun.Build(new Vector3(0, 400, 0)).Drawn += () =>
        {
            director.PreDrawAllParts(left);
            director.PreDrawAllParts(right);
        };
        var colors = new SceneObject("Colours").AddComponent<PlainColours>();
        colors.SetUp(twins, AddPot(left));
        ContourDrawable? glass = null;
        bar.AddButton("Colours", Key.None).OnClick.Add(colors.Show);
        bar.AddButton("Glass", Key.None).OnClick.Add(() =>
        {
            // A part without a template takes paint everywhere, and lies over the others.
            glass ??= new SceneObject("Glass").AddComponent<ContourDrawable>();
            // The parts get the opposite of the glass, so that paint goes either to it or to the
            // flowers. The first press makes the glass, and later ones only switch it.
            glass.DrawingEnabled = !glass.DrawingEnabled;
            foreach (var part in twins.Parts) part.DrawingEnabled = !glass.DrawingEnabled;
        });
        bar.AddButton("Tiles", Key.None).OnClick.Add(() => settings.DebugTiles = !settings.DebugTiles);
        bar.AddButton("Show me", Key.None).OnClick.Add(() =>
        {
            // The right side reads the old value, so both flags turn over together: from false,
            // both become true and UseFade false.
            hand.DriveMouse = hand.ForceAppear = !hand.DriveMouse;
            // It goes all the way, and paints.
            hand.UseFade = !hand.DriveMouse;
            if (!hand.DriveMouse) hand.Stop();
            // Leading the left flower is enough, as ContourTwins repeats its stamps on the right
            // one.
            foreach (var part in left.GetComponentsInChildren<ContourDrawable>())
            {
                part.AutoDraw = hand.DriveMouse;
                if (hand.DriveMouse) hand.SetDrawable(part);
            }
        });
    }

    /// <summary>It takes the colour of the petals.</summary>
    private static List<ColorizeMaterialFromContourDrawable> AddPot(SceneObject flower)
    {
        var pot = WindowLayout.Load("pot").Build("Pot");
        pot.Transform.LocalScale = new Vector3(PotScale, PotScale, 1);
        pot.Transform.LocalPosition = new Vector3(0, -430, 0);
        var petals = flower.FindChild("petals")!.GetComponentInChildren<ContourDrawable>();
        return [.. pot.Transform.Find(VectorPicture.TintedPart)!.Object.GetComponentsInChildren<MeshRenderer>().Select(drawn =>
        {
            var colored = drawn.Object.AddComponent<ColorizeMaterialFromContourDrawable>();
            colored.contourDrawableToGetAverageColor = petals;
            return colored;
        })];
    }

    private static SceneObject AddFlower(string name, float x)
    {
        var place = new SceneObject(name);
        place.Transform.LocalScale = new Vector3(Scale, Scale, 1);
        place.Transform.LocalPosition = new Vector3(x, -70, 0);
        var flower = ContourFigure.Build("caterpillar/caterpillar-flower", "Flower", place.Transform);
        // Only the component of the paper is destroyed, so the paper stays and no longer fades
        // with its part. The other layers fade against it: at a FadeAlpha of 0.25 a drawn line
        // still has 0.75.
        foreach (var layer in flower.GetComponentsInChildren<ContourLayer>())
            if (layer.Object.Name == ContourLayer.Paper) EngineObject.Destroy(layer);
            else layer.GivesWay = true;
        foreach (var part in flower.GetComponentsInChildren<ContourDrawable>()) part.FillingAlphaMax = 1;
        return place;
    }
}
