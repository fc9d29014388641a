/*
 * Measures drawing in two parts. The first times whole frames: an empty one, a page of 40 pictures
 * at rest, all of them turning, and a single one changing its height. The second, after a reset,
 * draws straight to a canvas without the game loop and times splats, reading back and uploading.
 * Runs with a gap are paced like a real frame rate instead of following at once.
 */
namespace Vuro.Benchmarks;

internal static class DrawingBenchmarks
{
    /// <summary>
    /// Frames in a second, so 1 / Second is a frame's time in seconds and 1000 / Second its 16.7
    /// milliseconds.
    /// </summary>
    private const float Second = 60;

    public static void Run()
    {
        Measure.Print("empty frame", static _ => GameLoop.Frame(1 / Second));
        var pictures = MakePage();
        Measure.Print("page of pictures, untouched", static _ => GameLoop.Frame(1 / Second));
        Measure.Print("page of pictures, all moving", i =>
        {
            foreach (var picture in pictures) picture.LocalEulerAngles = new Vector3(0, 0, i);
            GameLoop.Frame(1 / Second);
        });
        Measure.Print("... at 60 frames a second", i =>
        {
            foreach (var picture in pictures) picture.LocalEulerAngles = new Vector3(0, 0, i);
            GameLoop.Frame(1 / Second);
        }, gap: 1000 / Second);
        // Turned back, so that in the next runs just one picture differs from frame to frame.
        foreach (var picture in pictures) picture.LocalEulerAngles = default;
        Measure.Print("one picture breathing at 60", i => Breathe(pictures[20], i), gap: 1000 / Second);
        Measure.Print("one picture breathing at 30", i => Breathe(pictures[20], i), gap: 2000 / Second);
        GameLoop.Reset();
        MeasurePainting();
    }

    private static void Breathe(Transform picture, int frame)
    {
        picture.LocalScale = new Vector3(1, 1 + 0.02f * MathF.Sin(frame * 0.1f), 1);
        GameLoop.Frame(1 / Second);
    }

    /// <summary>A background over the whole screen and 40 pictures with soft edges, some lying over others.</summary>
    private static List<Transform> MakePage()
    {
        var camera = new SceneObject("camera").AddComponent<Camera>();
        camera.OrthographicSize = 360;
        camera.Transform.Position = new Vector3(0, 0, -500);
        var background = Show(MakePicture(1280, 720), Vector3.Zero);
        // The camera looks from -500, so 10 lies behind the pictures at 0.
        background.Transform.Position = new Vector3(0, 0, 10);
        var picture = MakePicture(256, 256);
        var all = new List<Transform>();
        // Eight columns 160 apart and five rows 140 apart, by whole division: picture 0 is at
        // (-560, -280) and picture 39 at (560, 280). At 256 pixels they overlap their neighbours.
        for (var i = 0; i < 40; i++) all.Add(Show(picture, new Vector3(i % 8 * 160 - 560, i / 8 * 140 - 280, 0)).Transform);
        return all;
    }

    private static SpriteRenderer Show(Texture2D picture, Vector3 place)
    {
        var renderer = new SceneObject("picture").AddComponent<SpriteRenderer>();
        renderer.Sprite = new Sprite(picture);
        renderer.Transform.Position = place;
        return renderer;
    }

    private static Texture2D MakePicture(int width, int height)
    {
        var texture = new Texture2D(width, height);
        for (var y = 0; y < height; y++)
            for (var x = 0; x < width; x++)
            {
                // A disc as wide as the texture that fades over its last 10 pixels. At a width of
                // 64, a pixel 27 from the middle gets (32 - 27) / 10 = 0.5.
                var alpha = Numbers.Clamp01((width / 2f - Vector2.Distance(new(x, y), new(width / 2f, height / 2f))) / 10);
                texture.SetPixel(x, y, new Color(x / (float)width, y / (float)height, 0.5f, alpha).Premultiplied);
            }
        // Must follow the last SetPixel, since the pixels can't be changed from here on.
        texture.Apply(makeNoLongerReadable: true);
        return texture;
    }

    private static void MeasurePainting()
    {
        var canvas = new RenderTexture(1024, 1024);
        var material = new Material(Shader.Find("Sprites/Default")) { MainTexture = MakePicture(64, 64) };
        var batch = new VertexBatch();
        Measure.Print("500 splats of 20 pixels", i =>
        {
            batch.Clear();
            // The splats run from 100 to about 898 across and from 200 to 800 in height, so they
            // stay on the canvas. The round's number shifts the wave.
            for (var splat = 0; splat < 500; splat++)
                batch.AddQuad(new Vector2(100 + splat * 1.6f, 500 + 300 * MathF.Sin(splat * 0.02f + i)), new Vector2(10, 0), new Vector2(0, 10), Rect.Unit, new Color32(255, 0, 0));
            Graphics.Draw(new DrawCall { Target = canvas, Material = material, Vertices = batch });
        });
        var pixels = new Texture2D(1024, 256);
        Measure.Print("read back 1024 x 256", _ => Graphics.ReadPixels(canvas, new Rect(0, 256, 1024, 256), pixels));
        // Draws with the splats left in the batch by the first run. The clip of one pixel makes
        // the graphics use the new texture while painting next to nothing.
        Measure.Print("upload 256 x 256", _ =>
        {
            material.MainTexture = Upload;
            Upload.Apply();
            Graphics.Draw(new DrawCall { Target = canvas, Material = material, Vertices = batch, Clip = new Rect(0, 0, 1, 1) });
        });
    }

    private static readonly Texture2D Upload = new(256, 256);
}
