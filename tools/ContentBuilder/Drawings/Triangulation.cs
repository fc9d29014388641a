using NetTopologySuite.Geometries;
using NetTopologySuite.Triangulate.Polygon;

namespace Vuro.ContentBuilder.Drawings;

/// <summary>Cuts polygons with holes into triangles, as compact ones as can be: what is special about one point then reaches no far place.</summary>
public static class Triangulation
{
    private static readonly GeometryFactory Factory = new();

    /// <summary>Three numbers each into the points, ring by ring.</summary>
    /// <param name="rings">The outer one and then the holes.</param>
    public static IEnumerable<int> Of(IEnumerable<Vector2[]> rings)
    {
        var numbers = new Dictionary<Coordinate, int>();
        var lines = rings.Select(Ring).ToArray();
        var polygon = Factory.CreatePolygon(lines[0], lines[1..]);
        var triangles = ConstrainedDelaunayTriangulator.Triangulate(polygon);
        for (var i = 0; i < triangles.NumGeometries; i++)
        {
            var corners = triangles.GetGeometryN(i).Coordinates;
            for (var corner = 0; corner < 3; corner++) yield return numbers[corners[corner]];
        }

        LinearRing Ring(Vector2[] points)
        {
            var first = numbers.Count;
            var ring = new Coordinate[points.Length + 1];
            for (var i = 0; i < points.Length; i++)
            {
                ring[i] = new Coordinate(points[i].X, points[i].Y);
                numbers[ring[i]] = first + i;
            }
            ring[^1] = ring[0];
            return Factory.CreateLinearRing(ring);
        }
    }
}
