namespace Vuro.ToolKit.CrossPromotion.Runtime;

/// <summary>Draws the edges of boxes over a camera's picture. They last for one frame.</summary>
public sealed class DrawPromoBounds : Behaviour
{
    /// <summary>In pixels.</summary>
    private const float LineWidth = 2;

    private readonly List<((Vector3 From, Vector3 To)[] Lines, Color Color)> _outlines = [];
    private readonly VertexBatch batch = new();
    private Material? _lineMaterial;

    public void SetParameters((Vector3 From, Vector3 To)[] newOutline, Color newColor)
    {
        if (newOutline.Length > 0) _outlines.Add((newOutline, newColor));
    }

    protected override void Start() => _lineMaterial = new Material(Shader.Find("Unlit/VertexColor"));

    protected override void Update() => _outlines.Clear();

    protected override void OnCameraEnd()
    {
        if (_lineMaterial == null || _outlines.Count == 0 || GetComponent<Camera>() is not { } camera) return;
        batch.Clear();
        foreach (var (lines, color) in _outlines)
            foreach (var (from, to) in lines)
                AddLine(camera.WorldToScreen(from), camera.WorldToScreen(to), color);
        Graphics.Draw(new DrawCall { Material = _lineMaterial, Vertices = batch, View = new Rect(0, 0, Screen.Width, Screen.Height) });
    }

    protected override void OnDestroy() => Destroy(_lineMaterial);

    private void AddLine(Vector3 from, Vector3 to, Color color)
    {
        var along = new Vector2(to.X - from.X, to.Y - from.Y);
        if (along.Length() < 1) return;
        var across = new Vector2(-along.Y, along.X) / along.Length() * LineWidth;
        batch.AddQuad(new Vector2(from.X + to.X, from.Y + to.Y) / 2, along / 2, across / 2, Rect.Unit, color);
    }
}
