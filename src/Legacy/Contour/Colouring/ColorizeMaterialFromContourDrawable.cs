namespace Vuro.ToolKit.LegacyDrawing;

/// <summary>Gives an object the average colour of a part that the child painted.</summary>
public sealed class ColorizeMaterialFromContourDrawable : Behaviour
{
    public ContourDrawable? contourDrawableToGetAverageColor;

    /// <summary>Called by events of the scene.</summary>
    public void OnEnabled()
    {
        if (GetComponent<MeshRenderer>()?.Material is { } material && contourDrawableToGetAverageColor.IsAlive())
            material.Color = contourDrawableToGetAverageColor.AverageColor;
    }
}
