using System.Numerics;
using Game;
using Game.ClipSheet;
using CharacterType = Game.ItemOrCharacterBehaviour.CharacterType;

// dotnet run --project tools/ClipSheet hamster [walk acts/bite ...]
// dotnet run --project tools/ClipSheet Hamster_Peas
// Draws an animal's clips, or its scene with an item, as frames side by side, painted and 12 a second, into artifacts/pictures.
// Without names of clips it shows all that the animal does at home and in the play zone.
const int Columns = 8, Cell = 200, FramesPerSecond = 12;
if (args.Length == 0)
{
    Console.Error.WriteLine("Name an item, or an animal, and clips if you do not want to see all.");
    return 2;
}

MainThread.Claim();
DataFolder.Path = Path.Combine(Path.GetTempPath(), "clip-sheet");
GameWindow.Open("Clips", (640, 360), "offscreen").JoinGameLoop();
if (args[0].Contains('_'))
{
    ItemScene.DrawAll(args.Select(Enum.Parse<CharacterType>));
    return 0;
}

var animal = args[0];
var clips = args.Length == 1 ? Resources.LoadAll<AnimationClip>("Animation")
    : [.. args.Skip(1).Select(n => Resources.Load<AnimationClip>("Animation/" + n) ?? throw new ArgumentException($"There is no clip '{n}'."))];
var target = new RenderTexture(Cell, Cell, depthBits: 24);
var camera = new SceneObject("Camera").AddComponent<Camera>();
(camera.Background, camera.Near, camera.Far, camera.TargetTexture, camera.Enabled) = (Color.White, 1, 4000, target, false);
foreach (var shared in clips)
{
    var figure = Figure.Build($"{animal}/{animal}");
    camera.Transform.LocalPosition = new Vector3(0, figure.Sheet.Center.Y * 1.15f, -2000);
    camera.OrthographicSize = MathF.Max(figure.Sheet.Width, figure.Sheet.Height) * 0.62f;
    GameLoop.Frame(0.02f);
    QuickPainting.Paint(figure.Object);
    var clip = Resources.Load<AnimationClip>($"Animation/{animal}/{shared.Name}") ?? shared;
    var player = figure.Object.AddComponent<ClipAnimation>();
    var state = player.AddClip(clip, clip.Name);
    player.Play(clip.Name);
    var sheet = new Sheet(Columns);
    for (var time = 0f; time < clip.Length; time += 1f / FramesPerSecond)
    {
        state.Time = time;
        player.Sample();
        camera.Render();
        sheet.Add(target);
    }
    sheet.Save($"{animal}/{clip.Name}");
    EngineObject.Destroy(figure.Object);
}
return 0;
