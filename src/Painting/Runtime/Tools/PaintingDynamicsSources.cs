namespace Vuro.ToolKit.Painting;

/// <summary>What can change the splats along a stroke.</summary>
public enum PaintingDynamicsSources
{
    TouchRadius = 0,
    TouchRadiusVariance = 1,
    TouchPressure = 2,

    /// <summary>1 for a pen that stands upright, 0 for one that lies flat.</summary>
    TouchAltitude = 3,

    /// <summary>Where a pen leans to, in half turns.</summary>
    TouchAzimuth = 4,

    /// <summary>Time since the stroke began, in the style's unit.</summary>
    Time = 5,

    /// <summary>Painted length, in the style's unit.</summary>
    Length = 6,

    /// <summary>Speed, in the style's unit.</summary>
    Velocity = 7,

    /// <summary>Where the stroke goes at this splat, in half turns.</summary>
    Direction = 8,

    /// <summary>How far outside of the paintable zone the splat lies, in its own sizes.</summary>
    Distance = 9,

    /// <summary>0 to 1, another for each splat.</summary>
    Random = 10,
}
