namespace Vuro.ToolKit.LegacyDrawing;

/// <content>The painting's average colour, for things that go with the part.</content>
public sealed partial class ContourDrawable
{
    /// <summary>Siblings whose names begin with this part's and "_" take its colour.</summary>
    public bool RecolorSubstituteFrames = true;

    private float sumRA, sumGA, sumBA, sumA;

    /// <summary>Clear before anything is known.</summary>
    public Color32 AverageColor
    {
        get => sumA > 0 ? new Color32(Channel(sumRA), Channel(sumGA), Channel(sumBA)) : default;
        set => AssignAverageColor(value.R, value.G, value.B, 1);
    }

    /// <summary>Takes sums over all pixels: of each channel times the opacity, and of the opacity.</summary>
    public void AssignAverageColor(float r, float g, float b, float a)
    {
        (sumRA, sumGA, sumBA, sumA) = (r, g, b, a);
        if (!RecolorSubstituteFrames || Transform.Parent == null) return;
        Color color = AverageColor;
        foreach (var sibling in Transform.Parent.Children)
            if (IsSubstitute(sibling.Object.Name) && sibling.GetComponent<Renderer>()?.Material is { } material && material.HasProperty(ShaderProperty.Color))
                material.Color = color.WithAlpha(material.Color.A);
    }

    private bool IsSubstitute(string name) =>
        name.Length > Object.Name.Length && name[Object.Name.Length] == '_' && name.StartsWith(Object.Name, StringComparison.Ordinal);

    private byte Channel(float sum) => (byte)Math.Clamp(sum / sumA, 0, 255);
}
