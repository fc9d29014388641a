namespace Vuro.ToolKit.LegacyDrawing;

/// <content>The ways to paint. Colours are plain, not multiplied by their alpha.</content>
public sealed partial class CanvasPainter_CPU
{
    public readonly struct PaintOp_Erase : IPaintOperation
    {
        public static Color32 Apply(Color32 s, Color32 d) => d.SetA((byte)(d.A * (255 - s.A) / 255));
    }

    public readonly struct PaintOp_AlphaBlend : IPaintOperation
    {
        public static Color32 Apply(Color32 s, Color32 d)
        {
            if (s.A == 255) return s;
            uint ws = s.A * 255u, wd = d.A * (255u - s.A), sum = ws + wd;
            return sum == 0 ? default : new Color32(
                (byte)((ws * s.R + wd * d.R) / sum), (byte)((ws * s.G + wd * d.G) / sum), (byte)((ws * s.B + wd * d.B) / sum), (byte)(sum / 255));
        }
    }

    public readonly struct PaintOp_AlphaMax : IPaintOperation
    {
        public static Color32 Apply(Color32 s, Color32 d) => PaintOp_AlphaBlend.Apply(s, d).SetA(Math.Max(s.A, d.A));
    }

    public readonly struct PaintOp_Add : IPaintOperation
    {
        public static Color32 Apply(Color32 s, Color32 d) => new(
            Sum(s.R * s.A + d.R * d.A), Sum(s.G * s.A + d.G * d.A), Sum(s.B * s.A + d.B * d.A), (byte)Math.Min(s.A + d.A, 255));

        private static byte Sum(int weighted) => (byte)(weighted < 65025 ? weighted / 255 : 255);
    }
}

/// <summary>How a pixel of a brush changes the one below it.</summary>
public interface IPaintOperation
{
    static abstract Color32 Apply(Color32 brush, Color32 target);
}
