using System.Drawing;

namespace Vuro.ToolKit.CrossPromotion.Service.Internals;

/// <summary>Shows developers from which store an icon came, by a mark in the colour that a remote value gives to that store.</summary>
internal sealed class BundleStorageMarkers(CPRemoteSettings cpRemoteSettings)
{
    private const string MarkPath = "UI/bundleServerMark";

    private Dictionary<string, Engine.Color>? colors;

    /// <summary>Adds the mark, which sleeps until somebody has put it in its place.</summary>
    public void Add(SceneObject template, string storage)
    {
        colors ??= Read(cpRemoteSettings.ShowBundleStorage.Value);
        if (!colors.TryGetValue(storage, out var color) || Resources.Load<SceneObject>(MarkPath) is not { } original) return;
        var mark = original.Copy(template.Transform, active: false);
        mark.Name = "(tech)serverMarker";
        mark.Transform.LocalPosition = Vector3.Zero;
        foreach (var renderer in mark.GetComponentsInChildren<Renderer>(includeInactive: true))
            if (renderer.Material is { } material)
                material.Color = color;
    }

    private static Dictionary<string, Engine.Color> Read(string remoteValue)
    {
        var read = new Dictionary<string, Engine.Color>();
        foreach (var (storage, text) in Parse.String(remoteValue))
        {
            try
            {
                var color = ColorTranslator.FromHtml(text);
                read[storage] = new Color32(color.R, color.G, color.B, color.A);
            }
            catch (Exception e) when (e is ArgumentException or FormatException)
            {
                EngineLog.Warning($"'{text}' is no colour for '{storage}'.");
            }
        }
        return read;
    }
}
