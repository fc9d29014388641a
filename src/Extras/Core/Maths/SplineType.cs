namespace Vuro.ToolKit.Core.Engine.Utilities.Spline;

public enum SplineType { Linear = 0, Cubic = 1, Catmull = 2, Hermite = 3 }
