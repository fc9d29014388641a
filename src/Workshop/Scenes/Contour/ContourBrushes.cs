/*
 * Supplies the lesson's two brushes: the marker, with no textures set here, and the crayon, with
 * four that MakeWax generates. Their order in the list from Make must match Marker and Crayon,
 * which stand for places in it.
 */
using System.Numerics;
using Vuro.ToolKit.LegacyDrawing;

namespace Workshop;

/// <summary>The brushes of the lesson, by their places in the settings.</summary>
public static class ContourBrushes
{
    public const int Marker = 0, Crayon = 1;

    public static List<CanvasBrushPreset?> Make() =>
    [
        new() { name = "marker", paintSound = Hear("Marker"), eraseSound = Hear("Eraser") },
        new()
        {
            name = "crayon", textures = [MakeWax(1), MakeWax(2), MakeWax(3), MakeWax(4)], interval = 0.2f, scale = 1.2f,
            paintSound = Hear("Pencil"), eraseSound = Hear("Eraser"),
        },
    ];

    private static AudioClip? Hear(string sound) => Resources.Load<AudioClip>("Sounds/" + sound);

    /// <summary>A disc full of holes, as wax catches only on the grain of the paper.</summary>
    private static Texture2D MakeWax(int number)
    {
        const int side = 48;
        const float density = 0.45f, softness = 0.25f;
        // Seeded by its number, so the four differ from each other and yet come out the same at
        // each start.
        var (random, pixels) = (new Random(number), new Color32[side * side]);
        for (var i = 0; i < pixels.Length; i++)
        {
            // 1 at the middle, 0 at the rim and negative in the corners, where no pixel is ever
            // set. At 21 pixels from the middle it is 0.125, half the softness, so the chance of a
            // white pixel is 0.225.
            var inside = 1 - Vector2.Distance(new Vector2(i % side, i / side), new Vector2((side - 1) / 2f)) / (side / 2f);
            if (random.NextSingle() < density * Math.Min(1, inside / softness)) pixels[i] = Color.White;
        }
        var wax = new Texture2D(side, side);
        wax.SetPixels32(pixels);
        return wax;
    }
}
