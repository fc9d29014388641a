using Vuro.ToolKit.StandardMenus.ParentalGate.Enums;
using Vuro.ToolKit.StandardMenus.ParentalGate.Events;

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

/// <summary>A wish for a gate together with who wants to hear of its end.</summary>
/// <param name="Rejected">Called whenever it ends without success.</param>
public sealed record ParentalGateShowArgs(
    string Source, EventHandler<ParentalGateEventArgs>? Succeeded, EventHandler<ParentalGateEventArgs>? Rejected,
    SceneObject? ParentContainer = null, Camera? Camera = null, string Layer = ParentalGateConfig.DefaultLayer)
{
    public ParentalGateShowArgs(ParentalGateSource source, EventHandler<ParentalGateEventArgs>? succeeded, EventHandler<ParentalGateEventArgs>? rejected,
        SceneObject? parentContainer = null, Camera? camera = null, string layer = ParentalGateConfig.DefaultLayer)
        : this(source.ToString(), succeeded, rejected, parentContainer, camera, layer) { }

    public ParentalGateConfig ToParentalGateConfig() => new(Source, Camera, Layer, ParentContainer?.Transform);

    public ParentalGateEvents ToParentalGateEvents() => new(args => Rejected.Raise(null, args), args => Succeeded.Raise(null, args));
}
