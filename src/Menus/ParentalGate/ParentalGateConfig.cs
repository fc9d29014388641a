using Vuro.ToolKit.StandardMenus.ParentalGate.Enums;

namespace Vuro.ToolKit.StandardMenus.ParentalGate;

/// <summary>A wish for a gate.</summary>
public sealed class ParentalGateConfig : MenuConfig
{
    public const string DefaultLayer = "ParentalGate";

    /// <param name="source">The name of a <see cref="ParentalGateSource"/>, or any text of the caller's own.</param>
    /// <param name="camera">Which one the gate fills; none is the main one.</param>
    public ParentalGateConfig(string source, Camera? camera = null, string layer = DefaultLayer, Transform? parentView = null) =>
        (Source, Camera, Layer, ParentView) = (source, camera, layer, parentView);

    public ParentalGateConfig(ParentalGateSource source, Camera? camera = null, Transform? parentView = null, string layer = DefaultLayer)
        : this(source.ToString(), camera, layer, parentView) { }

    public string Source { get; }
    public Camera? Camera { get; }
    public string Layer { get; }
}
