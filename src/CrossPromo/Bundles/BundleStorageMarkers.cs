namespace Vuro.ToolKit.CrossPromotion.Service.Internals;

/// <summary>Shows developers from which store an icon came, by a mark in the colour that a remote value gives to that store.</summary>
internal sealed class BundleStorageMarkers(CPRemoteSettings cpRemoteSettings)
{
    private const string MarkPath = "UI/bundleServerMark";

    private Dictionary<string, Color>? colors;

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

    private static Dictionary<string, Color> Read(string remoteValue)
    {
        var read = new Dictionary<string, Color>();
        foreach (var (storage, text) in Parse.String(remoteValue))
        {
            if (Color32.TryParse(text, out var color)) read[storage] = color;
            else if (System.Drawing.Color.FromName(text) is { IsKnownColor: true } known) read[storage] = new Color32(known.R, known.G, known.B, known.A);
        }
        return read;
    }
}
