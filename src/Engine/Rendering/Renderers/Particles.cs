namespace Vuro.Engine;

/// <summary>Throws a handful of small drawings from its place in all directions; they turn, fall and shrink away.</summary>
public sealed class Particles : Renderer
{
    /// <summary>Seconds from the first thrown to the last.</summary>
    private const float ThrowTime = 0.1f;

    private readonly Mesh mesh = new();
    private readonly List<Particle> flying = [];
    private readonly List<Vector3> vertices = [], outwards = [];
    private readonly List<Color32> colors = [];
    private readonly List<int> triangles = [];
    private Mesh[] shapes = [];
    private double playedAt, steppedAt;
    private int thrown = int.MaxValue;

    /// <summary>What flies, in turn.</summary>
    public VectorPicture[] Pictures = [];

    /// <summary>What each in turn is tinted with.</summary>
    public Color[] Tints = [Color.White];

    /// <summary>How many are thrown each time.</summary>
    public int Count = 9;

    /// <summary>How wide they are at the start: one size for all, or any between the two.</summary>
    public float SmallestSize = 40, LargestSize = 72;

    /// <summary>Units a second at the start.</summary>
    public float Speed = 560;

    /// <summary>Seconds until one is gone.</summary>
    public float Life = 0.6f;

    /// <summary>How much faster they fall with every second.</summary>
    public float Gravity = 700;

    /// <summary>What would be thrown meanwhile is left out.</summary>
    public bool IsThrowing = true;

    public Particles() => SharedMaterial = VectorPicture.Ink;

    private struct Particle
    {
        public int Shape;
        public Vector2 Place, Velocity;
        public float Age, Size, Angle, Spin;
    }

    public override Bounds LocalBounds => DrawnMesh?.Bounds ?? default;

    public override Mesh? DrawnMesh
    {
        get
        {
            if (steppedAt != Time.Now) Step((float)(Time.Now - steppedAt));
            return flying.Count > 0 ? mesh : null;
        }
    }

    internal override long LatestChange() => Math.Max(base.LatestChange(), mesh.Version);

    /// <summary>Throws once, whatever still flies.</summary>
    public void Play()
    {
        if (Pictures.Length == 0 || Tints.Length == 0) return;
        if (shapes.Length == 0)
            shapes = [.. Enumerable.Range(0, Math.Max(Pictures.Length, Tints.Length)).Select(i => MakeShape(Pictures[i % Pictures.Length], Tints[i % Tints.Length]))];
        playedAt = steppedAt = Time.Now;
        thrown = 0;
    }

    /// <summary>Throws no more; what flies already flies on.</summary>
    public void Stop() => thrown = int.MaxValue;

    public void StopAndClear()
    {
        Stop();
        flying.Clear();
        MarkChanged();
    }

    private void Step(float seconds)
    {
        steppedAt = Time.Now;
        for (; thrown < Count && Time.Now - playedAt >= ThrowTime * thrown / Count; thrown++)
            if (IsThrowing) Throw();
        if (flying.Count == 0) return;
        foreach (ref var one in CollectionsMarshal.AsSpan(flying))
        {
            one.Age += seconds;
            one.Place += one.Velocity * seconds;
            // The air slows them down soon after the start.
            one.Velocity *= MathF.Exp(-2.5f * seconds);
            one.Velocity.Y -= Gravity * seconds;
            one.Angle += one.Spin * seconds;
        }
        flying.RemoveAll(p => p.Age >= Life);
        Build();
    }

    private void Throw()
    {
        var (sin, cos) = MathF.SinCos((thrown + Between(0, 0.7f)) * 2.4f);
        flying.Add(new Particle
        {
            Shape = thrown % shapes.Length,
            Velocity = new Vector2(cos, sin) * Speed * Between(0.6f, 1),
            Size = Between(SmallestSize, LargestSize),
            Angle = Between(0, MathF.Tau),
            Spin = Between(-5, 5),
        });
    }

    private void Build()
    {
        vertices.Clear();
        outwards.Clear();
        colors.Clear();
        triangles.Clear();
        foreach (var one in flying)
        {
            var shape = shapes[one.Shape];
            var part = one.Age / Life;
            var size = one.Size * MathF.Min(1, 4 * (1 - part));
            var turn = Matrix4x4.CreateRotationZ(one.Angle);
            var first = vertices.Count;
            foreach (var vertex in shape.Vertices) vertices.Add(Vector3.Transform(vertex * size, turn) + new Vector3(one.Place, 0));
            foreach (var way in shape.GetUvWithDepth(0)) outwards.Add(VectorMesh.Placed(way, turn, size));
            colors.AddRange(shape.Colors);
            foreach (var index in shape.Triangles) triangles.Add(first + index);
        }
        mesh.Clear();
        mesh.Vertices = CollectionsMarshal.AsSpan(vertices);
        mesh.Colors = CollectionsMarshal.AsSpan(colors);
        mesh.Triangles = CollectionsMarshal.AsSpan(triangles);
        mesh.SetUv(0, CollectionsMarshal.AsSpan(outwards));
    }

    /// <summary>The drawing around its middle and one unit wide.</summary>
    private static Mesh MakeShape(VectorPicture picture, Color tint)
    {
        var scale = 1 / picture.Sheet.Width;
        return VectorMesh.Make([.. picture.ShapesOf(null, tint).Select(s => s.Placed(p => p * scale, scale))], picture.Sheet.Center * scale);
    }

    private static float Between(float least, float most) => least + (most - least) * Host.Random.NextSingle();
}
