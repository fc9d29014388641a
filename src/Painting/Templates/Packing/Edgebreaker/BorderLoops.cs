namespace Vuro.ToolKit.Painting.Packing;

/// <summary>A vertex on a border, which is a ring of such.</summary>
internal sealed class BorderNode(int vertex)
{
    public readonly int Vertex = vertex;
    public BorderNode Left = null!, Right = null!;
}

/// <summary>A border that waits for its triangles, and the tip of the next of them.</summary>
internal sealed class BorderLoop(BorderNode? node, int corner)
{
    public BorderNode Node = node!;
    public int Corner = corner;
}

/// <summary>The stack of borders that both the encoder and the decoder work on; the last one is visited next.</summary>
internal sealed class BorderLoops
{
    private readonly List<BorderLoop> loops = [];

    public bool IsEmpty => loops.Count == 0;
    public BorderLoop Top => loops[^1];

    /// <param name="depth">How many loops stay above the new one.</param>
    public void Push(BorderNode? node, int corner = 0, int depth = 0) => loops.Insert(loops.Count - depth, new BorderLoop(node, corner));

    public void Remove(BorderLoop loop) => loops.Remove(loop);

    /// <summary>Adds to the top loop, where walking left meets vertices in the order they were added.</summary>
    public BorderNode Add(int vertex)
    {
        if (Top.Node != null) return Insert(Top.Node, vertex, Top.Node.Right);
        var node = new BorderNode(vertex);
        Join(node, node);
        return Top.Node = node;
    }

    public static BorderNode Insert(BorderNode left, int vertex, BorderNode right)
    {
        var node = new BorderNode(vertex);
        Join(left, node);
        Join(node, right);
        return node;
    }

    public static void Join(BorderNode left, BorderNode right) => (left.Right, right.Left) = (right, left);

    /// <summary>Looks for a vertex from the top loop down; a depth of -1 means that it is on none.</summary>
    public (int Depth, BorderNode? Node, int Offset) Find(int vertex)
    {
        for (var depth = 0; depth < loops.Count; depth++)
        {
            var node = loops[^(depth + 1)].Node;
            for (var offset = 0; offset == 0 || node != loops[^(depth + 1)].Node; offset++, node = node.Left)
                if (node.Vertex == vertex) return (depth, node, offset);
        }
        return (-1, null, -1);
    }

    public BorderLoop At(int depth) => loops[^(depth + 1)];

    public static int Count(BorderNode start)
    {
        var count = 1;
        for (var node = start.Left; node != start; node = node.Left) count++;
        return count;
    }
}
