namespace Vuro.ToolKit.Painting.Packing;

/// <summary>Builds triangles from operations. Triangles and vertices are numbered on from where others stopped.</summary>
internal sealed class EdgebreakerDecoder(int[] triangles, int position, int vertexCount)
{
    public int Position { get; private set; } = position;
    public int VertexCount { get; private set; } = vertexCount;

    /// <summary>Islands whose vertices all lie on their border: two bits a triangle, in the order of the visit.</summary>
    public void UnpackSimple(byte[] data, ref int offset, ref int buffer, ref int bufferSize, int operationCount)
    {
        var gates = new Stack<(int Left, int Right)>();
        while (operationCount-- > 0)
        {
            var operation = (EdgebreakerOperation)data.BitRead(ref offset, ref buffer, ref bufferSize, 2);
            var tip = VertexCount++;
            if (!gates.TryPop(out var gate))
            {
                gate = (VertexCount, VertexCount + 1);
                VertexCount += 2;
            }
            Emit(tip, gate.Left, gate.Right);
            if (operation is EdgebreakerOperation.Right or EdgebreakerOperation.Split) gates.Push((tip, gate.Right));
            if (operation is EdgebreakerOperation.Left or EdgebreakerOperation.Split) gates.Push((gate.Left, tip));
        }
    }

    /// <summary>
    /// One island of any kind. Its operations come in reverse, so the border grows back from the last triangle; a vertex
    /// that turns out to be two ends of it gets one number at the end.
    /// </summary>
    public void UnpackComplex(byte[] data, ref int offset, ref int buffer, ref int bufferSize, int operationCount)
    {
        var start = Position;
        var borders = new BorderLoops();
        var labels = new List<int>();
        var valueSize = data.BitRead(ref offset, ref buffer, ref bufferSize, 4);
        while (operationCount-- > 0)
            switch ((EdgebreakerOperation)data.BitRead(ref offset, ref buffer, ref bufferSize, 3))
            {
                case EdgebreakerOperation.End: End(); break;
                case EdgebreakerOperation.Left: Left(borders.Top); break;
                case EdgebreakerOperation.Right: Right(borders.Top); break;
                case EdgebreakerOperation.Split: Split(borders.Top); break;
                case EdgebreakerOperation.Create: Create(borders.Top.Node); break;
                case EdgebreakerOperation.Hole: Hole(borders.Top.Node, ReadValue(data, ref offset, ref buffer, ref bufferSize)); break;
                case EdgebreakerOperation.Handle:
                    var (steps, rest) = (ReadValue(data, ref offset, ref buffer, ref bufferSize), ReadValue(data, ref offset, ref buffer, ref bufferSize));
                    Handle(borders.Top, steps, rest, ReadValue(data, ref offset, ref buffer, ref bufferSize));
                    break;
            }
        AssignVertices(start, labels);

        int ReadValue(byte[] data, ref int offset, ref int buffer, ref int bufferSize) =>
            data.BitRead(ref offset, ref buffer, ref bufferSize, valueSize);

        int AddLabel()
        {
            labels.Add(-1);
            return labels.Count - 1;
        }

        // The later label stands for the same vertex as the earlier one.
        void MergeLabels(BorderNode a, BorderNode b)
        {
            var (first, second) = (Math.Min(a.Vertex, b.Vertex), Math.Max(a.Vertex, b.Vertex));
            if (first != second) labels[second] = labels[first] < 0 ? first : labels[first];
        }

        void End()
        {
            borders.Push(null);
            var (a, b, c) = (AddLabel(), AddLabel(), AddLabel());
            Emit(a, b, c);
            borders.Add(a);
            var node = borders.Add(b);
            borders.Add(c);
            borders.Top.Node = node;
        }

        void Left(BorderLoop top)
        {
            var (left, right, tip) = (top.Node.Left, top.Node, AddLabel());
            Emit(left.Vertex, right.Vertex, tip);
            BorderLoops.Insert(left, tip, right);
        }

        void Right(BorderLoop top)
        {
            var (left, right, tip) = (top.Node.Left, top.Node, AddLabel());
            Emit(right.Vertex, tip, left.Vertex);
            top.Node = BorderLoops.Insert(left, tip, right);
        }

        void Split(BorderLoop top)
        {
            borders.Remove(top);
            var (tip, end, other) = (top.Node, top.Node.Left, borders.Top.Node);
            var otherLeft = other.Left;
            Emit(other.Vertex, tip.Vertex, otherLeft.Vertex);
            MergeLabels(other, end);
            BorderLoops.Join(end.Left, other);
            BorderLoops.Join(otherLeft, tip);
            borders.Top.Node = tip;
        }

        void Create(BorderNode right)
        {
            var tip = right.Left;
            Emit(tip.Vertex, right.Vertex, tip.Left.Vertex);
            BorderLoops.Join(tip.Left, right);
        }

        void Hole(BorderNode right, int count)
        {
            var first = right.Left;
            var last = first;
            for (; count > 0 && last != right; count--) last = last.Left;
            Emit(last.Vertex, right.Vertex, last.Left.Vertex);
            MergeLabels(last, first);
            BorderLoops.Join(last.Left, right);
        }

        void Handle(BorderLoop top, int steps, int rest, int depth)
        {
            var (left, right) = (top.Node.Left, top.Node);
            var node = left;
            for (; rest > 0; rest--) node = node.Left;
            var tip = node;
            for (; steps > 0; steps--) tip = tip.Left;
            var beyond = tip.Left;
            Emit(left.Vertex, right.Vertex, beyond.Vertex);
            MergeLabels(left, tip);
            BorderLoops.Join(left, tip.Right);
            BorderLoops.Join(beyond, right);
            borders.Push(node, depth: depth);
        }
    }

    private void Emit(int a, int b, int c)
    {
        (triangles[Position], triangles[Position + 1], triangles[Position + 2]) = (a, b, c);
        Position += 3;
    }

    private void AssignVertices(int start, List<int> labels)
    {
        var numbers = new int[labels.Count];
        for (var i = 0; i < numbers.Length; i++) numbers[i] = labels[i] < 0 ? VertexCount++ : numbers[labels[i]];
        for (var i = start; i < Position; i++) triangles[i] = numbers[triangles[i]];
    }
}
