using Vuro.ToolKit.Painting.Topology;

namespace Vuro.ToolKit.SvgComponentsAndCompressor;

/// <summary>
/// Takes triangles apart into strips and puts them together again. A strip is a sequence of vertices, one for each triangle
/// after the first two, and a code that says over which edge it goes on: 1 or 2 for one of them, 3 for both (the other is
/// taken up later), 0 for none.
/// </summary>
public static class TriSpanner
{
    /// <exception cref="ArgumentException">An edge has three triangles, or two that run the same way.</exception>
    public static int[] BuildAdjacency(int[] triangles) =>
        TriangleAdjacency.Build(triangles) ?? throw new ArgumentException("Mesh is non-manifold!");

    /// <summary>Hands over each strip: its vertices and its codes.</summary>
    public static void Deconstruct(int[] triangles, Action<List<int>, List<byte>> callback)
    {
        var twins = BuildAdjacency(triangles);
        var isFinished = new bool[triangles.Length / 3];
        var branches = new Queue<(int Code, int Corner)>();
        while (FindStartEdge(twins, isFinished) is { } corner)
        {
            var (sequence, codes) = (new List<int>(), new List<byte>());
            for (int? next = corner; next is { } at; next = Follow(at) ?? TakeBranch(codes)) { }
            callback(sequence, codes);

            int? Follow(int at)
            {
                var (ahead, behind) = (TriangleAdjacency.Turn(at, 1), TriangleAdjacency.Turn(at, 2));
                if (sequence.Count == 0) sequence.AddRange([triangles[ahead], triangles[behind]]);
                sequence.Add(triangles[at]);
                isFinished[at / 3] = true;
                var (first, second) = (twins[behind], twins[ahead]);
                var (isFirstOpen, isSecondOpen) = (IsOpen(first), IsOpen(second));
                codes.Add((byte)((isFirstOpen ? 2 : 0) + (isSecondOpen ? 1 : 0)));
                if (isFirstOpen && isSecondOpen) branches.Enqueue((codes.Count - 1, second));
                return isFirstOpen ? first : isSecondOpen ? second : null;
            }
        }

        bool IsOpen(int corner) => corner >= 0 && !isFinished[corner / 3];

        int? TakeBranch(List<byte> codes)
        {
            while (branches.TryDequeue(out var branch))
            {
                if (IsOpen(branch.Corner)) return branch.Corner;
                // It was reached another way meanwhile.
                codes[branch.Code] &= 2;
            }
            return null;
        }
    }

    /// <summary>The triangles of strips that lie one behind the other, three vertices each.</summary>
    public static ushort[] Reconstruct(ReadOnlySpan<ushort> sequence, ReadOnlySpan<byte> codes, int count)
    {
        var triangles = new ushort[count * 3];
        var branches = new Queue<int>();
        var (emitted, next) = (0, 0);
        while (emitted < count)
        {
            var (a, b) = (sequence[next], sequence[next + 1]);
            next += 2;
            for (var goesOn = true; goesOn;)
            {
                var e = sequence[next++];
                var at = emitted * 3;
                (triangles[at], triangles[at + 1], triangles[at + 2]) = (a, b, e);
                var code = codes[emitted++];
                if (code == 3) branches.Enqueue(at);
                if (code >= 2) b = e;
                else if (code == 1) a = e;
                else if (branches.TryDequeue(out var branch)) (a, b) = (triangles[branch + 2], triangles[branch + 1]);
                else goesOn = false;
            }
        }
        return triangles;
    }

    /// <summary>A corner to begin a strip at, opposite a free edge if there is one; none when all triangles are done.</summary>
    private static int? FindStartEdge(int[] twins, bool[] isFinished)
    {
        for (var corner = 0; corner < twins.Length; corner++)
            if (twins[corner] < 0 && !isFinished[corner / 3]) return corner;
        return Array.LastIndexOf(isFinished, false) is >= 0 and var last ? last * 3 : null;
    }
}
