namespace Vuro.ToolKit.Painting.Utilities;

public sealed partial class SkeletonGraph
{
    /// <summary>A point with a list of its edges, the newest first.</summary>
    public sealed class SkelVert(Vector2 pos)
    {
        public Vector2 pos = pos;
        public SkelEdge? e0;

        /// <summary>Free for the caller's own walks; <see cref="SkeletonGraph.ClearTags()"/> sets it back.</summary>
        public int tag;

        public SkelVert(float x, float y) : this(new Vector2(x, y)) { }

        /// <summary>The number of edges.</summary>
        public int Count
        {
            get
            {
                var count = 0;
                for (var e = e0; e != null; e = e.Edge(this)) count++;
                return count;
            }
        }

        public IEnumerable<SkelEdge> Edges()
        {
            for (var e = e0; e != null; e = e.Edge(this)) yield return e;
        }

        public IEnumerable<SkelVert> Verts() => Edges().Select(e => e.Vert(this)!);

        public SkelEdge? Edge(SkelVert? v)
        {
            for (var e = e0; e != null; e = e.Edge(this))
                if (e.Vert(this) == v)
                    return e;
            return null;
        }

        /// <summary>The one edge that does not lead to a neighbour; none at an end or a junction.</summary>
        public SkelEdge? OppositeEdge(SkelVert? v)
        {
            SkelEdge? found = null;
            for (var e = e0; e != null; e = e.Edge(this))
            {
                if (e.Vert(this) == v) continue;
                if (found != null) return null;
                found = e;
            }
            return found;
        }

        public SkelVert? OppositeVert(SkelVert? v) => OppositeEdge(v)?.Vert(this);

        /// <summary>False when the two are one or already neighbours.</summary>
        public bool Connect(SkelVert? v)
        {
            if (v == null || v == this || Edge(v) != null) return false;
            e0 = v.e0 = new SkelEdge(this, v) { n0 = e0, n1 = v.e0 };
            return true;
        }

        /// <summary>Removes the edge from this end's list only.</summary>
        public bool HalfDisconnect(SkelVert v)
        {
            SkelEdge? previous = null;
            for (var e = e0; e != null; previous = e, e = e.Edge(this))
            {
                if (e.Vert(this) != v) continue;
                if (previous == null) e0 = e.Edge(this); else previous.SetEdge(this, e.Edge(this));
                return true;
            }
            return false;
        }

        public bool Disconnect(SkelVert v) => HalfDisconnect(v) | v.HalfDisconnect(this);

        /// <summary>Takes over all neighbours of another vertex, which is left without any.</summary>
        public void Merge(SkelVert v)
        {
            foreach (var neighbour in v.Verts().ToArray())
            {
                neighbour.Disconnect(v);
                neighbour.Connect(this);
            }
        }
    }
}
