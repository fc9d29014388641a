using System.Numerics;

namespace Vuro.Engine;

/// <summary>One area of one colour.</summary>
/// <param name="Triangles">Three numbers each into the points of all edges in order; together they fill the area.</param>
public sealed record VectorShape(Color32 Color, IReadOnlyList<VectorEdge> Edges, int[] Triangles);

/// <summary>
/// A closed line around an area, in the picture's units with y up; it runs against the clock, or with it around a hole.
/// </summary>
/// <param name="Room">For each point half the thickness of the area there, so that thin lines fade instead of breaking up.</param>
public sealed record VectorEdge(Vector2[] Points, float[] Room);
