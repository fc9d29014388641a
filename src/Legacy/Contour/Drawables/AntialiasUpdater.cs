namespace Vuro.ToolKit.LegacyDrawing;

/// <summary>Tells whoever scales a picture that this part's edges were fitted to its size on the screen.</summary>
public sealed class AntialiasUpdater : Component
{
    public ContourDrawable? drawable;
    public Renderer? drawable_renderer;
}
