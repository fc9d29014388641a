namespace Vuro.ToolKit.CrossPromotion.Service.Internals;

/// <summary>Gives everybody who asks for the template of a bundle an object of their own. Each bundle is downloaded once and stays loaded.</summary>
public sealed class CrossBundleProvider : Behaviour
{
    /// <summary>In place of a server's label, for a bundle that was at hand.</summary>
    private const string Cache = "cache";

    private readonly ILog logger = LogFactory.CreateFor<CrossBundleProvider>();
    private readonly Dictionary<string, BundleData> bundles = [];
    private IFileLoader fileLoader = null!;
    private CPRemoteSettings cpRemoteSettings = null!;
    private BundleStorageMarkers markers = null!;

    /// <summary>For developers: the colour of the mark that icons from each store get.</summary>
    public IReadOnlyDictionary<string, Color> BundleStorageMarkersColors => markers.Colors;

    private enum BundleState { InitialDownload = 0, RepeatedDownload = 1, Processing = 2, Unavailable = 3, Available = 4 }

    /// <param name="bundleName">Without extension.</param>
    /// <param name="succeeded">Gets the object, below this one and far from every camera; it belongs to the asker from then on.</param>
    /// <param name="failed">Called at most once; when more attempts follow, the template may still come.</param>
    public void GetTemplateAsync(string bundleName, Action<PromoTemplateLoadEventArgs>? succeeded, Action<PromoTemplateLoadEventArgs>? failed)
    {
        var isNew = !bundles.TryGetValue(bundleName, out var data);
        if (isNew) bundles[bundleName] = data = new BundleData(bundleName);
        if (data!.State is BundleState.Unavailable or BundleState.RepeatedDownload)
        {
            var isFinal = data.State == BundleState.Unavailable;
            failed.Raise(new(bundleName, completed: isFinal));
            if (isFinal) return;
            failed = null;
        }
        if (succeeded != null) data.Waiting.Enqueue(succeeded);
        if (failed != null) data.Failed.Add(failed);
        if (isNew) Download(data);
        else if (data.State == BundleState.Available) MakeTemplates(data, isFirst: false);
    }

    protected override void Wake()
    {
        Transform.LocalPosition = new Vector3(-10000, -10000, 10000);
        Transform.LocalRotation = Quaternion.Identity;
        Transform.LocalScale = Vector3.One;
    }

    private void Construct(IFileLoader loader, CPRemoteSettings remoteSettings) =>
        (fileLoader, cpRemoteSettings, markers) = (loader, remoteSettings, new(remoteSettings));

    private void Download(BundleData data)
    {
        var loader = new SceneObject(StringUtils.GetBundleLoaderSceneObjectName(data.Name)).AddComponent<CrossBundleLoader>();
        loader.Init(fileLoader, cpRemoteSettings);
        loader.FirstLoadFailed += _ =>
        {
            data.State = BundleState.RepeatedDownload;
            data.Fail(isFinal: false);
        };
        loader.LoadCompleted += result =>
        {
            data.ActualName = result.ActualBundleName;
            data.Bundle = result.Bundle;
            data.Storage = result.Storage == "" ? Cache : result.Storage;
            if (data.Bundle != null) MakeTemplates(data, isFirst: true);
            else data.GiveUp();
        };
        loader.LoadAsync(data.Name);
    }

    private void MakeTemplates(BundleData data, bool isFirst)
    {
        data.State = BundleState.Processing;
        var tag = StringUtils.GetAppTag(data.ActualName);
        data.Bundle!.LoadObject(tag, template =>
        {
            if (!IsAlive) return;
            if (template != null)
            {
                HandOut(data, template);
                return;
            }
            if (isFirst && data.Storage == Cache)
            {
                logger.Warning("Bundle {0} is damaged on this device and is fetched anew.", data.Name);
                data.Unload();
                Guard.Run(() => BundleCache.Clear(data.ActualName));
                // One that cannot be deleted would only be read again.
                if (BundleCache.VersionsOf(data.ActualName).Count == 0)
                {
                    data.State = BundleState.InitialDownload;
                    Download(data);
                    return;
                }
            }
            if (isFirst)
                logger.Error("Bundle {0} is supposed to contain asset named {1} so we can process it, but it does not contain it. Bundle is unusable and won't be reloaded.", data.Name, tag);
            else
                logger.Error("Bundle {0} somehow lost its content even though it was fine previously. Does not suppose to happen.", data.Name);
            data.GiveUp();
        });
    }

    private void HandOut(BundleData data, SceneObject template)
    {
        while (data.Waiting.TryDequeue(out var succeeded))
        {
            var copy = template.Copy(Transform);
            copy.Transform.ResetToParent(Transform);
            markers.Add(copy, data.Storage);
            // One who fails must not keep the others waiting for ever.
            succeeded.Raise(new(data.Name, completed: true, copy));
        }
        data.State = BundleState.Available;
    }

    private sealed class BundleData(string name)
    {
        public readonly Queue<Action<PromoTemplateLoadEventArgs>> Waiting = [];
        public readonly List<Action<PromoTemplateLoadEventArgs>> Failed = [];

        public string Name => name;
        public BundleState State { get; set; }
        public AssetBundle? Bundle { get; set; }
        public string ActualName { get; set; } = "";

        /// <summary>The label of the server, or "cache".</summary>
        public string Storage { get; set; } = "";

        public void GiveUp()
        {
            State = BundleState.Unavailable;
            Unload();
            Fail(isFinal: true);
        }

        public void Unload()
        {
            Bundle?.Unload();
            Bundle = null;
        }

        /// <summary>Nobody is told twice.</summary>
        public void Fail(bool isFinal)
        {
            var told = Failed.ToArray();
            Failed.Clear();
            foreach (var failed in told) failed.Raise(new(name, completed: isFinal));
        }
    }
}

/// <summary>Shows developers from which store an icon came, by a mark in the colour that a remote value gives to that store.</summary>
internal sealed class BundleStorageMarkers(CPRemoteSettings cpRemoteSettings)
{
    private const string MarkPath = "UI/bundleServerMark";

    /// <summary>By the label of the store.</summary>
    public Dictionary<string, Color> Colors => field ??= Read(cpRemoteSettings.ShowBundleStorage.Value);

    /// <summary>Adds the mark, which sleeps until somebody has put it in its place.</summary>
    public void Add(SceneObject template, string storage)
    {
        if (!Colors.TryGetValue(storage, out var color) || Resources.Load<SceneObject>(MarkPath) is not { } original) return;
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
