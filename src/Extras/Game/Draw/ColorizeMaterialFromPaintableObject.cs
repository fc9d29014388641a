using Vuro.ToolKit.Painting;

namespace Vuro.Painting;

/// <summary>Gives an object the colour that the child gave another one.</summary>
public sealed class ColorizeMaterialFromPaintableObject : Behaviour
{
    public PaintableObject? sourcePaintable;

    protected override void OnEnable()
    {
        var material = GetComponent<Renderer>()?.Material;
        if (!sourcePaintable.IsAlive()) EngineLog.Error("Reference to source paintable is not set", this);
        else if (material?.HasProperty(ShaderProperty.Color) != true) EngineLog.Warning($"Material on object {Object.Name} does not have property _Color", this);
        else if (sourcePaintable.Sketch is { } sketch) material.Color = sketch.AverageColor;
    }
}
