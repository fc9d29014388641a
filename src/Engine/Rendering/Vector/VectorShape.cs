using System.Numerics;

namespace Vuro.Engine;

/// <summary>
/// One area of one colour. Its edges are closed lines, in the picture's units with y up: outer ones run against the clock,
/// those of holes with it.
/// </summary>
/// <param name="Triangles">Three numbers each into the points of all edges in order; together they fill the area.</param>
public sealed record VectorShape(Color32 Color, IReadOnlyList<Vector2[]> Edges, int[] Triangles);
