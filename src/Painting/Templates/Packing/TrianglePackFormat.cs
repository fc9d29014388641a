namespace Vuro.ToolKit.Painting.Packing;

public enum TrianglePackFormat : byte
{
    /// <summary>Plain indices.</summary>
    Fixed = 0,

    /// <summary>The triangles as points in a cube of indices; loses their order.</summary>
    Octree = 1,

    /// <summary>Steps from triangle to triangle, two or three bits each; also numbers the vertices anew.</summary>
    Edgebreaker = 2,
}
