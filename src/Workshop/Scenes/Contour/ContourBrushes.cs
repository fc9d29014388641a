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
            name = "crayon", textures = [Resources.Load<Texture2D>("Painting/Pictures/pencil")], interval = 0.08f, scale = 1.2f,
            paintSound = Hear("Pencil"), eraseSound = Hear("Eraser"),
        },
    ];

    private static AudioClip? Hear(string sound) => Resources.Load<AudioClip>("Sounds/" + sound);
}
