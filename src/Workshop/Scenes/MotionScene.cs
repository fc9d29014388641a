/*
 * Builds a scene in which one moving star drives everything but the flowers. StarFlight raises the
 * target distance of an AnimatePath each frame, and crown, heart and eyes are given the star's
 * transform to follow, imitate or look at. The flowers run from a script that addresses their row
 * by name. Build makes the star first because the others need its transform, and their starting
 * places matter, as followers save them. The bar's buttons call StarFlight.
 */
using System.Numerics;
using Game;
using Vuro.ToolKit.AnimatePath;
using Vuro.ToolKit.AnimatorsTools;
using Vuro.ToolKit.AnimatorsTools.Editor;
using Vuro.ToolKit.AnimatorsTools.Follower;
using Vuro.ToolKit.Core.Engine.Utilities.Spline;
using Vuro.ToolKit.Scenario;
using Vuro.ToolKit.Scenario.TextWithFields;

namespace Workshop;

/// <summary>
/// A star flies along a path. Its crown is tied to it, a heart imitates it half as far, two eyes look after it, or after the
/// pointer while that is down, and a script lets flowers hop.
/// </summary>
public static class MotionScene
{
    private const float HopHeight = 150, HopTime = 0.5f;

    /// <summary>
    /// Resets and starts the row, waits, then jumps back to the label without end. The name in the
    /// quotes must match the object made in AddFlowers.
    /// </summary>
    private const string Script = """
        ;again
        send ResetPlayMode «Flowers»
        send StartPlayAnim «Flowers»
        wait 3
        goto ;again loop
        """;

    public static void Build()
    {
        var interfaceCamera = WorkshopStage.Build();
        var stage = new SceneObject("Stage");
        var star = Add("page-star", stage.Transform, 640, 280, -20, 2.2f);
        var flight = star.AddComponent<StarFlight>();
        flight.Path = star.AddComponent<AnimatePath>();
        // The order gives the indices that ChangePath steps through: 0 for the eight, 1 for the
        // ring.
        flight.Path.pathCreators = [AddPath("Eight", stage.Transform, MakeEight()), AddPath("Ring", stage.Transform, MakeRing())];

        Tie(Add("sticker-crown", stage.Transform, 640, 215, -40, 0.5f), star.Transform);
        Imitate(Add("sticker-heart", stage.Transform, 640, 500, -10, 0.6f), star.Transform);
        // The eyes are 65 to either side of the middle at 640.
        AddEye(stage.Transform, 575, star.Transform);
        AddEye(stage.Transform, 705, star.Transform);
        AddFlowers(stage.Transform);
        stage.AddComponent<ScenarioPlayer>().SourceCode = ScenarioText.Read(Script, "flowers");

        var bar = ToolBar.Add(interfaceCamera);
        bar.AddButton("Other path", Key.Right).OnClick.Add(flight.ChangePath);
        bar.AddButton("Let go", Key.Space).OnClick.Add(flight.LetGo);
    }

    private static SceneObject Add(string drawing, Transform parent, float x, float y, float depth, float scale) =>
        WindowLayout.Build(drawing, parent, drawing, x, y, depth, scale);

    private static void Tie(SceneObject thing, Transform lead)
    {
        var follower = thing.AddComponent<Follower>();
        (follower.leadTransform, follower.connectionType) = (lead, ConnectionType.ConnectAsChild);
        follower.positionFollowWeight = follower.rotationFollowWeight = 1;
        // Comes last, as it records how the thing lies to its lead; the crown starts 65 above the
        // star and should keep that distance.
        follower.SavePositions();
    }

    private static void Imitate(SceneObject thing, Transform lead)
    {
        // A weight of 0.5 halves the movement: when the star goes 100 to the right, the heart goes
        // 50.
        var follower = thing.AddComponent<FollowerConstraint>();
        (follower.RelationType, follower.PositionWeight) = (RelationType.Imitator, 0.5f);
        follower.TargetInfos = [new TargetInfo { Target = lead }];
        follower.SavePose();
        // Needs the target entered above, since it refers to entry 0.
        follower.SavePose(0);
    }

    private static void AddEye(Transform parent, float x, Transform target)
    {
        Add("disc", parent, x, 400, 10, 0.9f);
        // Same centre as the larger disc, but at depth 0 instead of 10, so that it lies in front.
        var pupil = Add("disc", parent, x, 400, 0, 0.4f);
        foreach (var renderer in pupil.GetComponentsInChildren<Renderer>()) renderer.Material!.Color = new Color(0.13f, 0.14f, 0.24f);
        var looker = pupil.AddComponent<Looker>();
        (looker.lookMode, looker.lookObject, looker.UseMouseEmulator) = (LookModes.MouseAndObject, target, false);
        (looker.reactionRange, looker.axisX, looker.axisY) = (400, new Vector2(50, 0), new Vector2(0, 50));
    }

    private static void AddFlowers(Transform parent)
    {
        var row = new SceneObject("Flowers", parent);
        var items = new List<AnimationClipItem>();
        for (var i = 0; i < 5; i++)
        {
            // The clip writes the flower's own height from 0 upwards, so the place holds the
            // position in the row. Without this parent the hop would overwrite it.
            var place = new SceneObject("Place", row.Transform);
            place.Transform.Position = WindowLayout.ToWorld(320 + i * 160, 630, 0);
            var flower = Add("sticker-flower", place.Transform, 0, 0, 0, 0.6f);
            // Add has set a position for drawing coordinates 0, 0; this brings the flower back
            // onto its place.
            flower.Transform.LocalPosition = default;
            var hop = new AnimationClip { Name = $"hop {i}" };
            // Three keys make a parabola. The starting slope is 4 * 150 / 0.5 = 1200 units a
            // second, the top of 150 is reached at 0.25, and the landing at 0.5 has slope -1200.
            hop.Add("", ClipChannel.Y, new Curve(new(0, 0, 0, 4 * HopHeight / HopTime), new(HopTime / 2, HopHeight, 0, 0), new(HopTime, 0, -4 * HopHeight / HopTime, 0)));
            flower.AddComponent<ClipAnimation>().AddClip(hop, hop.Name);
            // Starts at frames 0, 9, 18, 27 and 36, so the hops run along the row as a wave; each
            // flower hops twice.
            items.Add(new AnimationClipItem { clip = hop, frameStart = i * 9, repeat = 2 });
        }
        // Does not play by itself, as the script gives the start.
        var player = row.AddComponent<AnimClipsPlayManager>();
        (player.animClipItems, player.playAutomatic) = ([.. items], false);
    }

    private static BezierPath AddPath(string name, Transform parent, Bezier2D[] curves)
    {
        var path = new SceneObject(name, parent).AddComponent<BezierPath>();
        // The curves are laid out around this point, which is also where the star begins.
        path.Transform.Position = WindowLayout.ToWorld(640, 280, 0);
        path.Curves = curves;
        return path;
    }

    /// <summary>
    /// Two loops that both start and end in the centre, so one runs on into the other. Halfway
    /// through, each is 3/8 * 2400 = 900 out to its side.
    /// </summary>
    private static Bezier2D[] MakeEight() =>
    [
        new(default, new(1200, 800), new(1200, -800), default),
        new(default, new(-1200, 800), new(-1200, -800), default),
    ];

    /// <summary>
    /// Two half rounds; each begins where the other ends, which closes the ring. They bulge to 3/4
    /// * 450 = 337.5 above and below.
    /// </summary>
    private static Bezier2D[] MakeRing() =>
    [
        new(new(-900, 0), new(-900, 450), new(900, 450), new(900, 0)),
        new(new(900, 0), new(900, -450), new(-900, -450), new(-900, 0)),
    ];
}

/// <summary>Moves on along the path in use.</summary>
public sealed class StarFlight : Behaviour
{
    private const float UnitsPerSecond = 500;

    public AnimatePath Path = null!;

    /// <summary>
    /// With two paths the index goes 0, 1, 0. The distance travelled is kept, not reset.
    /// </summary>
    public void ChangePath() => Path.pathIndex = (Path.pathIndex + 1) % Path.pathCreators.Length;

    /// <summary>Goes home, or back onto the path.</summary>
    public void LetGo() => Path.connectPosition = !Path.connectPosition;

    protected override void Start() => Path.connectPosition = true;

    /// <summary>
    /// Scaled by the frame's time, so the speed does not hang on the frame rate. It also grows
    /// while the star is let go, so the star rejoins the path further on.
    /// </summary>
    protected override void Update() => Path.targetDistance += Time.Delta * UnitsPerSecond;
}
