namespace Vuro.ToolKit.Legacy;

public sealed partial class HScrollProxyWidget
{
    public enum TypeMoving
    {
        Power = 0, PowerInOut = 1, Sin = 2, CircIn = 7, CircOut = 8, CircInOut = 9, SineIn = 10, SineOut = 11, SineInOut = 12, BackIn = 13, BackOut = 14, BackInOut = 15,
    }

    /// <summary>How the row moves to its rest.</summary>
    public sealed class MovingData
    {
        public TypeMoving type = TypeMoving.CircOut;

        /// <summary>Seconds; each item beyond the first adds a step.</summary>
        public float minTime = 0.4f, maxTime = 0.8f, stepTime = 0.1f;

        public float power = 0.5f, amplitude = 1, backCoef = 1.5f;

        public bool isPower => type is TypeMoving.Power or TypeMoving.PowerInOut;
        public bool isSin => type == TypeMoving.Sin;
        public bool isBack => type is TypeMoving.BackIn or TypeMoving.BackOut or TypeMoving.BackInOut;

        /// <summary>The share of the way after a share of the time.</summary>
        public float Ease(float t) => type switch
        {
            TypeMoving.Power => MathF.Pow(t, power),
            TypeMoving.Sin => amplitude * MathF.Sin(MathF.PI * t),
            TypeMoving.CircIn => Circle(t),
            TypeMoving.CircOut => 1 - Circle(1 - t),
            TypeMoving.CircInOut => InOut(t, Circle),
            TypeMoving.SineIn => Sine(t),
            TypeMoving.SineOut => 1 - Sine(1 - t),
            TypeMoving.SineInOut => InOut(t, Sine),
            TypeMoving.BackIn => Back(t),
            TypeMoving.BackOut => 1 - Back(1 - t),
            TypeMoving.BackInOut => InOut(t, Back),
            _ => InOut(t, u => MathF.Pow(u, power)),
        };

        private static float InOut(float t, Func<float, float> ease) => t < 0.5f ? 0.5f * ease(2 * t) : 1 - 0.5f * ease(2 * (1 - t));

        private static float Circle(float t) => 1 - MathF.Sqrt(1 - t * t);

        private static float Sine(float t) => 1 - MathF.Cos(t * MathF.PI / 2);

        private float Back(float t) => t * t * ((backCoef + 1) * t - backCoef);
    }
}
