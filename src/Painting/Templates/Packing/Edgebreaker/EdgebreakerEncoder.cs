using Vuro.ToolKit.Painting.Topology;

namespace Vuro.ToolKit.Painting.Packing;

/// <summary>
/// Visits the triangles of one manifold island from edge to edge and notes one operation for each. From these the mesh
/// can be built again, its vertices numbered in the order of the visit.
/// </summary>
internal sealed class EdgebreakerEncoder
{
    private const int Processed = 1;

    private readonly int[] triangles, adjacency;
    private readonly Dictionary<int, int> states;
    private readonly BorderLoops borders = new();

    private EdgebreakerEncoder(int[] triangles, int[] adjacency)
    {
        (this.triangles, this.adjacency) = (triangles, adjacency);
        (states, var corner) = TriangleAdjacency.FindBoundaries(triangles, adjacency);
        borders.Push(null, corner);
        if (adjacency[corner] < 0)
            foreach (var edge in TriangleAdjacency.WalkBoundary(adjacency, corner, leftward: true)) AddToBorder(Vertex(edge, 1));
        else
        {
            AddToBorder(Vertex(corner, 1));
            AddToBorder(Vertex(corner, 2));
        }

        void AddToBorder(int vertex)
        {
            borders.Add(vertex);
            states[vertex] = Processed;
        }
    }

    /// <summary>
    /// The operations, in reverse order when some of them need the complex coding, and the island's vertices in the order
    /// in which the decoder will number them.
    /// </summary>
    public static (int Kinds, bool IsComplex, List<EdgebreakerOperationInfo> Operations, List<int> VertexOrder) Encode(int[] triangles, int[] adjacency)
    {
        var encoder = new EdgebreakerEncoder(triangles, adjacency);
        var operations = new List<EdgebreakerOperationInfo>(triangles.Length / 3);
        while (!encoder.borders.IsEmpty)
        {
            if (operations.Count * 3 >= triangles.Length) throw new ArgumentException("Edgebreaker: iterations > triangle count");
            operations.Add(encoder.VisitTriangle());
        }
        var kinds = operations.Aggregate(0, static (mask, operation) => mask | 1 << (int)operation.Type);
        var isComplex = kinds >= 1 << (int)EdgebreakerOperation.Create;
        if (isComplex) operations.Reverse();
        var order = new List<int>();
        var known = new HashSet<int>();
        foreach (var operation in operations)
            for (var turn = 0; turn < 3; turn++)
                if (known.Add(encoder.Vertex(operation.Corner, turn))) order.Add(encoder.Vertex(operation.Corner, turn));
        return (kinds, isComplex, operations, order);
    }

    private int Vertex(int corner, int turn) => triangles[TriangleAdjacency.Turn(corner, turn)];

    private int Across(int corner, int turn) => adjacency[TriangleAdjacency.Turn(corner, turn)];

    private EdgebreakerOperationInfo VisitTriangle()
    {
        var top = borders.Top;
        var corner = top.Corner;
        var right = top.Node;
        var left = right.Left;
        var tip = Vertex(corner, 0);
        var (depth, found, offset) = borders.Find(tip);
        if (found == null) return VisitNewVertex(top, left, tip, right);
        if (depth > 0) return JoinBorders(top, left, tip, right, depth, found, offset);
        if (right.Right == left.Left)
        {
            borders.Remove(top);
            return new EdgebreakerOperationInfo(EdgebreakerOperation.End, corner);
        }
        if (tip == left.Left.Vertex)
        {
            BorderLoops.Join(left.Left, right);
            top.Corner = Across(corner, 2);
            return new EdgebreakerOperationInfo(EdgebreakerOperation.Left, corner);
        }
        if (tip == right.Right.Vertex)
        {
            top.Node = right.Right;
            BorderLoops.Join(left, top.Node);
            top.Corner = Across(corner, 1);
            return new EdgebreakerOperationInfo(EdgebreakerOperation.Right, corner);
        }
        var beyond = found.Left;
        top.Node = BorderLoops.Insert(left, tip, found.Right);
        top.Corner = Across(corner, 1);
        BorderLoops.Join(beyond, found);
        BorderLoops.Join(found, right);
        borders.Push(right, Across(corner, 2));
        return new EdgebreakerOperationInfo(EdgebreakerOperation.Split, corner, offset);
    }

    private EdgebreakerOperationInfo VisitNewVertex(BorderLoop top, BorderNode left, int tip, BorderNode right)
    {
        var corner = top.Corner;
        if (states[tip] == Processed) throw new ArgumentException("Edgebreaker: encountered already-processed vertex");
        var isOnHole = states[tip] < 0;
        var last = BorderLoops.Insert(left, tip, right);
        states[tip] = Processed;
        top.Corner = Across(corner, 2);
        if (!isOnHole) return new EdgebreakerOperationInfo(EdgebreakerOperation.Create, corner);
        var count = 0;
        foreach (var edge in TriangleAdjacency.WalkBoundary(adjacency, TriangleAdjacency.Turn(corner, 2), leftward: false))
        {
            var vertex = Vertex(edge, 1);
            states[vertex] = Processed;
            last = BorderLoops.Insert(last, vertex, right);
            count++;
        }
        return new EdgebreakerOperationInfo(EdgebreakerOperation.Hole, corner, count);
    }

    private EdgebreakerOperationInfo JoinBorders(BorderLoop top, BorderNode left, int tip, BorderNode right, int depth, BorderNode found, int offset)
    {
        var corner = top.Corner;
        var other = borders.At(depth);
        var rest = BorderLoops.Count(other.Node) - offset;
        BorderLoops.Insert(found.Left, tip, right);
        BorderLoops.Join(left, found);
        borders.Remove(other);
        top.Corner = Across(corner, 2);
        return new EdgebreakerOperationInfo(EdgebreakerOperation.Handle, corner, offset, rest, depth);
    }
}
