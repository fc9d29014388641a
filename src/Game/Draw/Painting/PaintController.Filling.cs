namespace Vuro.Painting;

public sealed partial class PaintController
{
    private static readonly VertexBatch Bands = new();

    /// <summary>Puts the pattern into the area under a tap, which then is used up.</summary>
    public bool TapFilling(Vector2 uv, int index, int intersection)
    {
        if (Manager.Paintables.GetCanvas(index) is not { } canvas) return false;
        var area = canvas.Fillings.GetIndex(uv);
        if (area < 0 || canvas.Template is not { } template) return false;
        var rect = template.FinalRect;
        canvas.Fillings.SetPattern(area, Pattern);
        canvas.Fillings.SetMatrix(area, Matrix4x4.CreateScale(rect.Width, rect.Height, 1) * Matrix4x4.CreateTranslation(rect.XMin, rect.YMin, 0));
        return true;
    }

    /// <summary>Fills a whole part with the tool's colours. The tap goes on to whatever else lies under it.</summary>
    public bool TapForegroundFilling(Vector2 uv, int index, int intersection)
    {
        if (Manager.Paintables.GetCanvas(index) is not { } canvas || !FillingMaterial.IsAlive()) return false;
        // It may be painted once more in a replay, when the child has long taken another colour.
        var (material, turn, colors) = (FillingMaterial, Manager.Paintables[index].Transform.EulerAngles.Z, PaintingTool.Colors.ColorKeys);
        canvas.Paint(target => DrawGradient(target, material, turn, colors));
        Manager.PlaySound(FillingSound);
        return false;
    }

    private static void DrawGradient(PaintableCanvas canvas, Material material, float turn, GradientColorKey[] colors)
    {
        Bands.Clear();
        AddBands(Bands, new Vector2(canvas.Width, canvas.Height), turn, colors);
        Graphics.Draw(new DrawCall { Material = material, Pass = 0, Vertices = Bands, MainTexture = canvas.TemplateTexture });
    }

    /// <summary>Bands of colour across the canvas, which keep their slant on the screen however the part is turned.</summary>
    /// <param name="turn">Of the part, in degrees.</param>
    public static void AddBands(VertexBatch batch, Vector2 size, float turn, ReadOnlySpan<GradientColorKey> keys)
    {
        var slant = ((turn - 45) % 360 + 360) % 360;
        var angle = (360 - slant) % 90 * MathF.PI / 180;
        var (across, along) = angle <= MathF.Atan2(size.X, size.Y)
            ? (size.Y * MathF.Tan(angle), size.Y)
            : (size.X, size.X / MathF.Tan(angle));
        var side = Vector2.Normalize(new Vector2(along, across)) * size.Length() / 2;

        // The outermost colours go on beyond the ends.
        var (time, color) = (-1f, keys[0].Color);
        for (var k = 0; k <= keys.Length; k++)
        {
            var (nextTime, nextColor) = k < keys.Length ? (keys[k].Time, keys[k].Color) : (2f, keys[^1].Color);
            var (from, to) = (At(time), At(nextTime));
            batch.AddQuad(Corner(from + side, color), Corner(from - side, color), Corner(to - side, nextColor), Corner(to + side, nextColor));
            (time, color) = (nextTime, nextColor);
        }

        Vector2 At(float t) => new(across + (size.X - across) / 2 - across * t, (size.Y - along) / 2 + along * t);
        Vertex Corner(Vector2 place, Color tint) => new(new Vector3(place, 0), tint, new Vector3(place / size, 0), default);
    }
}
