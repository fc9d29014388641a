namespace Game;

/// <summary>Gives its object a mesh of its own in one colour, for materials that show the colours of the corners.</summary>
public sealed class ColorizeThisMesh : Component
{
    public Color color = Color.White;
    public bool colorInAwake;

    private Mesh? mesh;
    private int colorsCount;

    protected override void Wake()
    {
        if (GetComponent<MeshFilter>() is not { SharedMesh: { } shared } filter) return;
        filter.SharedMesh = mesh = new Mesh { Vertices = shared.Vertices, Triangles = shared.Triangles, Uv0 = shared.Uv0 };
        colorsCount = shared.Vertices.Length;
        if (colorInAwake) SetColor();
    }

    public void SetColor(Color color)
    {
        this.color = color;
        SetColor();
    }

    public void SetColor()
    {
        if (mesh == null)
        {
            // It still sleeps.
            colorInAwake = true;
            return;
        }
        var colors = new Color32[colorsCount];
        Array.Fill(colors, (Color32)color);
        mesh.Colors = colors;
    }

    protected override void OnDestroy() => Destroy(mesh);
}
