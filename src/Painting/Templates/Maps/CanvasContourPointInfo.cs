namespace Vuro.ToolKit.Painting;

/// <summary>What is known of one contour point beside its pixel.</summary>
public struct CanvasContourPointInfo(Vector2 position, float radius, float time)
{
    /// <summary>The triangle of the template's mesh that the point moves with, -1 for none.</summary>
    public int Triangle = -1;

    /// <summary>The weights of the triangle's second and third vertex.</summary>
    public float Barycentric1, Barycentric2;

    /// <summary>Half the line's thickness here, in the template's units.</summary>
    public float Radius = radius;

    /// <summary>In map pixels at first; in the painted object's space once the painting moves it along.</summary>
    public Vector2 Position = position;

    /// <summary>Way along the contour path from its start, in map pixels.</summary>
    public float Time = time;

    /// <summary>Something lies in front of it: nobody can paint here, and nobody has to.</summary>
    public bool IsHidden;

    /// <summary>How well the contour is covered here, and how closely, from 0 to 1.</summary>
    public float Completeness, Accuracy;
}
