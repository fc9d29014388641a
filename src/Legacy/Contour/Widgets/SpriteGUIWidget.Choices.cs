namespace Vuro.ToolKit.LegacyDrawing;

public sealed partial class SpriteGUIWidget
{
    public enum CoordinateUnits { None, Pixel, Millimeter, Self, Parent, Screen }

    public enum FitRules
    {
        /// <summary>As wide as wanted, and as high as that makes it.</summary>
        Width,
        Height,

        /// <summary>Stretched to both.</summary>
        Fit,

        /// <summary>As large as both allow.</summary>
        FitAspect,
    }

    public enum Alignments { None, Origin, Start, Middle, End }

    public enum DistributeAxes { None, X, Y }

    public enum DistributeModes
    {
        None, Start, Middle, End,

        /// <summary>Equal gaps between them.</summary>
        Distribute,

        /// <summary>Equal gaps between them and at both ends.</summary>
        Spread,
    }

    public enum CollisionModes
    {
        None,

        /// <summary>The whole box.</summary>
        Geometry,

        /// <summary>Where its picture is not transparent.</summary>
        Transparency,
    }
}
