namespace Game;

/// <summary>Colours a pen made of two meshes.</summary>
public sealed class PenBehaviour : Behaviour
{
    public ColorizeThisMesh pen = null!, lines = null!;

    public void SetColors(Color penColor, Color linesColor)
    {
        Show(pen, penColor);
        Show(lines, linesColor);
    }

    private static void Show(ColorizeThisMesh mesh, Color color)
    {
        mesh.color = color;
        mesh.Object.SetActive(true);
    }
}
