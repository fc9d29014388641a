namespace Vuro.ToolKit.Painting.Utilities;

public sealed partial class SkeletonGraph
{
    /// <summary>Joins two vertices and links on to the next edge of each.</summary>
    public sealed class SkelEdge(SkelVert v0, SkelVert v1)
    {
        public readonly SkelVert v0 = v0, v1 = v1;
        public SkelEdge? n0, n1;

        /// <summary>1 once a section has been walked over it.</summary>
        public int tag;

        public float Length => Vector2.Distance(v0.pos, v1.pos);

        /// <summary>The other end.</summary>
        public SkelVert? Vert(SkelVert v) => v == v0 ? v1 : v == v1 ? v0 : null;

        /// <summary>The next edge in the list of one end.</summary>
        public SkelEdge? Edge(SkelVert v) => v == v0 ? n0 : v == v1 ? n1 : null;

        public void SetEdge(SkelVert v, SkelEdge? e)
        {
            if (v == v0) n0 = e;
            else if (v == v1) n1 = e;
        }
    }
}
