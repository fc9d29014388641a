using System.Collections;
using Vuro.ToolKit.AppConfiguration;
using Vuro.ToolKit.Core.Configuration.Remote;
using Vuro.ToolKit.Core.Engine.Threading.Dispatcher;
using Vuro.ToolKit.Core.Engine.Threading.Routines;

namespace Vuro.ToolKit.CrossPromotion.Service.Internals;

/// <summary>Downloads a document when the maker has published another version than the one at hand, trying until it succeeds.</summary>
public abstract class PromoDocumentUpdater<T>(
    AnalyticsKey versionKey, string logTopic, IFileLoader fileLoader, IRemoteConfiguration remoteConfig, AppSettings appSettings, CPRemoteSettings cpRemoteSettings)
    where T : PromoDocument<T>, IRemoteDocument, new()
{
    private readonly ILog logger = LogFactory.Create(typeof(T), logTopic);
    private bool isRunning;

    /// <summary>The new document is kept on this device by now.</summary>
    public event Action<T>? Updated;

    /// <summary>A document that is not on the server will not appear there in this run either.</summary>
    protected virtual bool GivesUpWhenMissing => false;

    /// <summary>Begins as soon as the remote values are there; further calls do nothing.</summary>
    public void Run(T record)
    {
        if (isRunning) return;
        isRunning = true;
        remoteConfig.Initialized += () => EngineDispatcher.Dispatch(() => UpdateRemoteConfigData(record));
    }

    private void UpdateRemoteConfigData(T record)
    {
        var version = remoteConfig.GetInteger(versionKey, out var source);
        if (source == Source.NoSource)
        {
            logger.Warning("Remote Config update failed; can not find key {0}. No further actions required. Remote Config client = {1}", versionKey, source);
            return;
        }
        logger.Info("received remote update from Remote Config, client = {0}", source);
        if (version <= 0)
        {
            logger.Warning("Remote Config update failed; can not process value. Key = {0}. No further actions required.", versionKey);
        }
        else if (version == record.CodeVersion)
        {
            logger.Info("received Remote Config update. Key = {0}, value = {1}. Value is the same as the one saved previously, no further actions required.",
                versionKey, version);
        }
        else
        {
            logger.Info("received Remote Config update. Key = {0}, value = {1}. Saved instance is of v {2}, so we'll proceed with config file update.",
                versionKey, version, record.CodeVersion);
            DownloadFromServer(version);
        }
    }

    private void DownloadFromServer(int version)
    {
        var path = PromoDocument<T>.BuildRemoteABUri(version, cpRemoteSettings.UseSharedConfig.Value ? "" : appSettings.appInfo.AppTag);
        logger.Info("requesting config from server at {0}", path);
        fileLoader.LoadTextBlob(path, response => ProcessServerResponse(response, version));
    }

    private void ProcessServerResponse(StorageResponse response, int version)
    {
        if (response.IsError)
        {
            logger.Error("received server response with error. {0}. Url: {1}", response.ErrorMessage, response.Url);
            if (response.StatusCode != 404 || !GivesUpWhenMissing) RoutineHelper.StartRoutine(RetryServerDownload(version));
            return;
        }
        var received = RemoteJsonConfig<T>.CreateFromString(response.Content, cacheContent: false);
        received?.SetCodeVersion(version);
        if (received?.SaveToFile() == true)
        {
            Updated.Raise(received);
            logger.Info("successfully updated from server (new version is {0})", version);
            return;
        }
        logger.Error(received == null ? "received server response. Can not process file content. Url: {0}" : "failed to save new data to the device. Url: {0}", response.Url);
        RoutineHelper.StartRoutine(RetryServerDownload(version));
    }

    private IEnumerator RetryServerDownload(int version)
    {
        var delay = cpRemoteSettings.RetryDelay;
        logger.Info("waiting {0} seconds to repeat download.", delay);
        yield return Wait.RealSeconds(delay);
        DownloadFromServer(version);
    }
}

/// <summary>For the priority lists.</summary>
public sealed class CrossPromoConfigUpdater(IFileLoader fileLoader, IRemoteConfiguration remoteConfig, AppSettings appSettings, CPRemoteSettings cpRemoteSettings)
    : PromoDocumentUpdater<CrossPromoConfig>(cpRemoteSettings.ConfigVersionKey, LogConstants.CrossPromoStateLog, fileLoader, remoteConfig, appSettings, cpRemoteSettings)
{
    protected override bool GivesUpWhenMissing => true;
}

/// <summary>For the catalogue.</summary>
public sealed class BundlesConfigUpdater(IFileLoader fileLoader, IRemoteConfiguration remoteConfig, AppSettings appSettings, CPRemoteSettings cpRemoteSettings)
    : PromoDocumentUpdater<BundlesConfig>(cpRemoteSettings.BundleConfigVersionKey, LogConstants.CrossPromoBundlesLog, fileLoader, remoteConfig, appSettings, cpRemoteSettings);
