namespace Vuro.ToolKit.LegacyDrawing;

/// <content>Outlines the tiles of the canvas.</content>
public sealed partial class ContourDrawable
{
    /// <summary>None as long as nobody wanted to see them.</summary>
    private Material? DebugTilesMaterial;

    public void DisplayDebugTiles()
    {
        if (_painter == null) return;
        foreach (var tile in _painter.Tiles.Values)
        {
            if (tile.Renderer.GetComponent<LineRenderer>() is not { } line)
            {
                DebugTilesMaterial ??= RuntimeAssets.MarkGC(new Material(Shader.Find("Unlit/TintedTextureShader")) { Color = Color.Black });
                line = tile.Renderer.Object.AddComponent<LineRenderer>();
                (line.SharedMaterial, line.Width, line.Color, line.IsLoop) = (DebugTilesMaterial, 2, Color.Black, true);
                line.Points = tile.Renderer.DrawnMesh!.Vertices;
            }
            line.Enabled = tile.Renderer.Enabled && Settings is { DebugTiles: true };
        }
    }
}
