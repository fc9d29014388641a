/*
 * Brings one bundle from cache or server and reports the outcome through events. LoadAsync picks
 * the name and path, SendRequest asks the file loader, and ProcessServerResponse either completes
 * the load or starts RepeatRequest, which leads back to SendRequest. The state field goes from
 * Idle to Downloading, back and forth with WaitingToRepeatRequest, and ends at Completed, so one
 * loader serves one bundle. Init has to come before LoadAsync, and listeners must subscribe before
 * it too, because an empty name completes inside that call.
 */
using System.Collections;

namespace Vuro.ToolKit.CrossPromotion.Service.Internals;

/// <summary>
/// Fetches one bundle, from the disk if it was there before, and else from the object store until it comes or proves to be
/// missing. Then it destroys its own scene object.
/// </summary>
public sealed class CrossBundleLoader : Behaviour
{
    private const string Folder = "app-communication/release/";

    /// <summary>Every bundle is kept under this one version: a changed one has another code, and so another name.</summary>
    private static readonly UInt128 HashSet = new(0x1_0000_0001, 0x1_0000_0001);

    private readonly ILog logger = LogFactory.CreateFor<CrossBundleLoader>(LogConstants.LoadingBundlesLog);
    private IFileLoader fileLoader = null!;
    private CPRemoteSettings cpRemoteSettings = null!;
    private LoadState state;
    /// <summary>
    /// The current name is the one asked for, the actual name the one whose file is requested; they
    /// differ when the bundle is cached under an alias. Both go into the events, so that a listener
    /// can match the request and still find the cached files.
    /// </summary>
    private string currentBundleName = "", actualBundleName = "", url = "";
    private int attempt;
    /// <summary>
    /// The start of the running stretch of the download, and the seconds of the stretches before it
    /// that a pause has cut off.
    /// </summary>
    private double startTime, savedTime;

    private enum LoadState { Idle = 0, Downloading = 1, WaitingToRepeatRequest = 2, Completed = 3 }

    /// <summary>The first request has failed, and there will be others.</summary>
    public event Action<PromoBundleLoadEventArgs>? FirstLoadFailed;

    /// <summary>Comes once, with the bundle or without.</summary>
    public event Action<PromoBundleLoadEventArgs>? LoadCompleted;

    public void Init(IFileLoader loader, CPRemoteSettings remoteSettings) => (fileLoader, cpRemoteSettings) = (loader, remoteSettings);

    /// <param name="bundleName">Without extension.</param>
    public void LoadAsync(string bundleName)
    {
        // Completed is refused as well as the two running states: the object is about to be
        // destroyed by then.
        if (state != LoadState.Idle)
        {
            logger.Error("{0} - loader is already running, new download request is useless!", currentBundleName);
            return;
        }
        currentBundleName = actualBundleName = bundleName;
        if (bundleName == "")
        {
            logger.Error("received empty bundle name, download will be cancelled!");
            // No request was made, so the event carries attempt 0 and no server label.
            Complete("", error: "wrong bundle name");
            return;
        }
        // Waits and retries may outlast the scene in which the download began.
        Object.SurviveSceneLoads();
        // The sequence is lazy and has the bundle's own name first, so an alias is looked up in
        // the cache only when the names before it have no version there. With none cached, the own
        // name is requested from the server.
        var kept = NamesOf(bundleName).FirstOrDefault(static name => BundleCache.VersionsOf(name).Count > 0);
        actualBundleName = kept ?? bundleName;
        url = $"{Folder}{StringUtils.GetAppTag(actualBundleName)}/{actualBundleName}{StringUtils.BundleExtension}";
        logger.Info("{0}{1} - starting download from {2}.", bundleName, StringUtils.BundleExtension, kept != null ? "cache" : "server");
        SendRequest();
    }

    protected override void OnPause(bool paused)
    {
        // Outside a download there is nothing to time, and SendRequest sets both values anew.
        if (state != LoadState.Downloading) return;
        // Time spent paused must not lower the measured speed. With 3 seconds before the pause, 60
        // paused and 2 after it, savedTime is 3, the start moves to the moment of return, and the
        // result is 2 + 3 = 5 seconds.
        if (paused) savedTime += Time.Real - startTime;
        startTime = Time.Real;
    }

    /// <summary>The name itself, and what it was or may be under the app's other tags.</summary>
    private static IEnumerable<string> NamesOf(string bundleName)
    {
        var tag = StringUtils.GetAppTag(bundleName);
        var aliases = AppsIdentifiersController.instance.TryGetAppInfoByTag(tag, out var app) ? app.Aliases.Where(StringUtils.IsPlainName) : [];
        var pattern = StringUtils.GetBundleNameWithoutAppTag(bundleName);
        // The "#" in the pattern holds the place of the tag: "a-#-b" with the alias "x" gives
        // "a-x-b".
        return aliases.Select(alias => pattern.Replace("#", alias)).Prepend(bundleName);
    }

    private void SendRequest()
    {
        state = LoadState.Downloading;
        attempt++;
        // Each attempt is timed by itself, so failed requests and the waits between them do not
        // count towards the speed.
        savedTime = 0;
        startTime = Time.Real;
        logger.Info(Line($"requesting download. Folder hierarchy = {url}."));
        fileLoader.LoadAssetBundle(url, HashSet, crc: 0, response =>
        {
            // The answer may arrive after this object was destroyed; then nobody is told.
            if (IsAlive) ProcessServerResponse(response);
        });
    }

    private void ProcessServerResponse(StorageResponse response)
    {
        var server = CrossStorageUtils.GetStorageTypeFromUrl(response.Url);
        // Success is judged by the data alone; the status code matters only when no bundle came.
        if (response.Data is AssetBundle bundle)
        {
            var time = Time.Real - startTime + savedTime;
            // A bundle that was at hand counts as received, but no byte of it was.
            if (response.Size > 0)
            {
                Complete(server, bundle, DescribeSpeed(response, time));
                return;
            }
            logger.Info(Line(FormattableString.Invariant($"cache download finished successfully! Download time = {time:0.##} sec.")));
            // The empty label tells the listener that no server was involved; CrossBundleProvider
            // turns it into "cache".
            Complete("", bundle);
            return;
        }
        // A success code without a bundle is a failure too, and is retried like a server error:
        // 200 gives "emptyContent", while 503 gives "503ServiceUnavailable" when the network is
        // reachable.
        var isBadContent = response.StatusCode is >= 200 and <= 299;
        var reason = isBadContent ? "emptyContent" : CrossStorageUtils.ParseErrorFromServerResponse(response.StatusCode, response.ErrorMessage);
        logger.Error(Line(isBadContent
            ? $"failed to process responce content (empty data). Url = {response.Url}"
            : $"received server response with error. Response error status = {reason}. Url = {response.Url}"));
        if (response.StatusCode == 404)
        {
            // Only 404 ends the attempts, as the file is not there to wait for. On the first
            // attempt this means LoadCompleted without a FirstLoadFailed before it.
            Complete(server, error: reason);
            return;
        }
        state = LoadState.WaitingToRepeatRequest;
        // The attempt counter was raised in SendRequest, so 1 means the first request; later
        // failures are only logged.
        if (attempt == 1) FirstLoadFailed.Raise(new(currentBundleName, actualBundleName, server, attempt, Error: reason));
        StartRoutine(RepeatRequest());
    }

    private IEnumerator RepeatRequest()
    {
        // Read anew for each wait, so a changed setting counts from the next retry on.
        var delay = cpRemoteSettings.RetryDelay;
        logger.Info(Line($"waiting {delay} seconds to repeat request."));
        yield return Wait.Seconds(delay);
        SendRequest();
    }

    private void Complete(string server, AssetBundle? bundle = null, string speed = "", string error = "")
    {
        state = LoadState.Completed;
        logger.Info(bundle != null ? "{0} - loading finished successfully." : "{0} - loading finished with failure.", currentBundleName);
        // Listeners are told before the object goes. The bundle is theirs from here on: this class
        // does not unload it.
        LoadCompleted.Raise(new(currentBundleName, actualBundleName, server, attempt, speed, bundle, error));
        Destroy(Object);
    }

    private string DescribeSpeed(StorageResponse response, double time)
    {
        // For example, 524288 bytes are 512 KB; in 2 seconds that is 256 KB/sec, which falls into
        // the range "(128, 256] KB/sec".
        var size = response.Size / 1024.0;
        // Without a positive time the division has no meaning, and the label returned below is
        // "zeroTime".
        if (time > 0)
            logger.Info(Line(FormattableString.Invariant(
                $"server download finished successfully! Bundle size = {size:0.##} KB; download time = {time:0.##} sec; download speed = {size / time:0.##} KB/sec. Url = {response.Url}")));
        else
            logger.Warning("{0}", Line($"download finished successfully, but download timer failed to follow bundle loading process, so no download speed data available. Url = {response.Url}"));
        return DownloadSpeed.Describe(response.Size, time);
    }

    private string Line(string message) => $"{currentBundleName} (attempt #{attempt}) - {message}";
}
