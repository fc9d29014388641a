/*
 * Gives each still unpainted part of an object a flat colour without a player. The public method
 * groups the parts by save path and picks a colour per group; the private one draws the part's
 * template on a temporary canvas and hands that to its sketch.
 */
namespace Game;

/// <summary>Colours an animal or an item in one go, for trying out what comes after painting. Nothing is saved.</summary>
public static class QuickPainting
{
    /// <summary>
    /// A template rectangle of 400 by 200 gives a canvas of 300 by 150; fractions are cut off.
    /// </summary>
    private const float PixelsPerUnit = 0.75f;

    private static readonly Color32[] Colors =
    [
        GameColors.Sun, GameColors.Coral, GameColors.Orange, GameColors.Aqua, GameColors.Leaf, GameColors.Violet, GameColors.Pink,
    ];

    public static void Paint(SceneObject target)
    {
        var parts = target.GetComponentsInChildren<PaintableObject>(includeInactive: true);
        // Left and right are alike.
        var kinds = parts.Select(KindOf).Distinct().ToList();
        // Kinds are numbered as they are first met, and after seven the colours repeat: the eighth
        // has index 7, and 7 % 7 is Sun again.
        foreach (var part in parts) Paint(part, Colors[kinds.IndexOf(KindOf(part)) % Colors.Length]);

        static string KindOf(PaintableObject part) => part.SavePath.Replace("-left", "").Replace("-right", "");
    }

    private static void Paint(PaintableObject part, Color color)
    {
        // Parts without a template or sketch are skipped, and so are painted ones, which keep
        // their colours.
        if (part.Template is not { } template || part.Sketch is not { IsPainted: false } sketch) return;
        var size = template.FinalRect.Size * PixelsPerUnit;
        using var canvas = new PaintableCanvas((int)size.X, (int)size.Y, 4, Color.White, part, 0.5f, useMainThread: true);
        var colored = new Material(part.TemplateMaterial);
        colored.SetColor("_FillingColor", color);
        colored.SetTexture("_LayersTex", template.FinalTexture);
        colored.SetVector("_Blur", new Vector4(1 / (MathF.Max(size.X, size.Y) * template.SdfRange), 0, 0, 0));
        var quad = new VertexBatch();
        quad.AddQuad(Rect.Unit, Rect.Unit, Color.White);
        canvas.Paint(_ => Graphics.Draw(new DrawCall { Material = colored, Vertices = quad, View = Rect.Unit }));
        // Must come before the method ends, as the canvas is disposed there.
        sketch.Update(canvas, color);
        EngineObject.Destroy(colored);
    }
}
