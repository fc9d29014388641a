using System.Numerics;
using Game;
using Vuro.Engine;

// dotnet run --project tools/ClipSheet hamster [walk acts/bite ...]
// Draws an animal's clips as rows of frames, painted and at equal times, into artifacts/pictures/hamster.png. Without names
// of clips it shows all that the animal does at home and in the play zone.
const int Columns = 8, Cell = 240;
if (args.Length == 0)
{
    Console.Error.WriteLine("Name an animal, and clips if you do not want to see all.");
    return 2;
}
var animal = args[0];
var clips = args.Length == 1 ? Resources.LoadAll<AnimationClip>("Animation")
    : [.. args.Skip(1).Select(n => Resources.Load<AnimationClip>("Animation/" + n) ?? throw new ArgumentException($"There is no clip '{n}'."))];

MainThread.Claim();
GameWindow.Open("Clips", (640, 360), "offscreen").JoinGameLoop();
var sheet = new RenderTexture(Columns * Cell, clips.Count * Cell, depthBits: 24);
Graphics.Clear(sheet, Color.White);
var camera = new SceneObject("Camera").AddComponent<Camera>();
(camera.Clear, camera.Near, camera.Far, camera.TargetTexture) = (CameraClear.Depth, 1, 4000, sheet);
for (var row = 0; row < clips.Count; row++)
{
    var figure = Figure.Build($"{animal}/{animal}");
    camera.Transform.LocalPosition = new Vector3(0, figure.Sheet.Center.Y * 1.15f, -2000);
    camera.OrthographicSize = MathF.Max(figure.Sheet.Width, figure.Sheet.Height) * 0.62f;
    camera.Enabled = false;
    GameLoop.Frame(0.02f);
    QuickPainting.Paint(figure.Object);
    var clip = Resources.Load<AnimationClip>($"Animation/{animal}/{clips[row].Name}") ?? clips[row];
    var player = figure.Object.AddComponent<ClipAnimation>();
    var state = player.AddClip(clip, clip.Name);
    player.Play(clip.Name);
    Console.WriteLine($"{clip.Name}: {clip.Length:0.##} s, a frame every {clip.Length / Columns:0.###} s");
    for (var column = 0; column < Columns; column++)
    {
        state.Time = clip.Length * column / Columns;
        player.Sample();
        camera.Viewport = new Rect((float)column / Columns, 1 - (row + 1f) / clips.Count, 1f / Columns, 1f / clips.Count);
        camera.Render();
    }
    EngineObject.Destroy(figure.Object);
}

var picture = new Texture2D(sheet.Width, sheet.Height);
Graphics.ReadPixels(sheet, new Rect(0, 0, sheet.Width, sheet.Height), picture);
var file = Path.GetFullPath(Path.Combine(ContentFolder.Path, "..", "pictures", animal + ".png"));
Directory.CreateDirectory(Path.GetDirectoryName(file)!);
File.WriteAllBytes(file, PictureFile.Write(picture));
Console.WriteLine(file);
return 0;
