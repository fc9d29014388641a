namespace Vuro.ToolKit.StandardMenus;

/// <summary>Bends a line of text along a curve; the longer the text, the higher the curve.</summary>
public sealed class WarpTextFilter : TextFilter<WarpTextFilter.Data>
{
    /// <summary>From a place on the curve to the one that shows its direction.</summary>
    private const float Step = 0.0001f;

    public sealed class Data
    {
        /// <summary>From the left end of the text, at 0, to the right one, at 1.</summary>
        public Curve VertexCurve = new(new(0, 0, 4, 4), new(0.5f, 1), new(1, 0, -4, -4));

        public float CurveScalePerSymbol = 10;
    }

    public override string FilterTitle => "Warp text filter";

    protected override void Apply(Label label, Data data)
    {
        label.Rebuild();
        var (characters, text) = (label.Characters, label.TextRect);
        var vertices = label.Vertices;
        if (characters.Count == 0) return;
        var height = characters.Count * data.CurveScalePerSymbol;
        foreach (var character in characters)
        {
            if (!character.IsVisible) continue;
            var corners = vertices.Slice(character.FirstVertex, 4);
            var foot = new Vector3((corners[0].X + corners[2].X) / 2, character.Baseline, 0);
            var at = (foot.X - text.X) / text.Width;
            var rise = data.VertexCurve.Evaluate(at) * height;
            var slope = (data.VertexCurve.Evaluate(at + Step) * height - rise) / (Step * text.Width);
            var bend = Matrix4x4.CreateRotationZ(MathF.Atan(slope)) * Matrix4x4.CreateTranslation(0, rise, 0);
            foreach (ref var corner in corners) corner = Vector3.Transform(corner - foot, bend) + foot;
        }
        label.UploadVertices();
    }
}
