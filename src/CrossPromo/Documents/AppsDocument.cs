using Vuro.ToolKit.Core.Configuration.Remote;

namespace Vuro.ToolKit.CrossPromotion.Data;

/// <summary>A document about the maker's apps that all of them share. Saved as it was downloaded.</summary>
public abstract class AppsDocument<T> : RemoteJsonConfig<T> where T : AppsDocument<T>, IRemoteDocument, new()
{
    [Stored] private string _schemaVersion;
    [Stored] private int _codeVersion;

    protected AppsDocument(string schemaVersion) => _schemaVersion = schemaVersion;

    public static string RemoteUri => $"app-config/release/{T.AssetName}.json";

    public override int CodeVersion => _codeVersion;
    public override bool StoreDependent => false;
}

/// <summary>Fetches one of the documents about all apps when the maker has a newer one; tried once in each run.</summary>
/// <param name="requesting">What is logged before the download.</param>
internal sealed class AppsDocumentUpdate<T>(AnalyticsKey remoteConfigKey, IFileLoader fileLoader, ILog logger, string requesting)
    where T : AppsDocument<T>, IRemoteDocument, new()
{
    /// <param name="take">Gets the new document once it is saved.</param>
    public void Run(T current, Action<T> take)
    {
        var version = RemoteConfig.GetInteger(remoteConfigKey);
        if (version <= 0)
        {
            logger.Warning("Remote Config update failed; can not process value. Key = {0}. No further actions required.", remoteConfigKey);
            return;
        }
        if (version == current.CodeVersion)
        {
            logger.Info("received Remote Config update. Key = {0}, value = {1}. Value is the same as the one saved previously, no further actions required.",
                remoteConfigKey, version);
            return;
        }
        logger.Info("received Remote Config update. Key = {0}, value = {1}. Saved instance is of v {2}, so we'll proceed with config file update.",
            remoteConfigKey, version, current.CodeVersion);
        logger.Info(requesting, AppsDocument<T>.RemoteUri);
        fileLoader.LoadTextBlob(AppsDocument<T>.RemoteUri, response => Receive(response, version, take));
    }

    private void Receive(StorageResponse response, int version, Action<T> take)
    {
        if (response.IsError)
        {
            logger.Error("received server response with error. {0}. Url: {1}", response.ErrorMessage, response.Url);
        }
        else if (RemoteJsonConfig<T>.CreateFromServerResponse(response.Content) is not { } received)
        {
            logger.Error("received server response. Can not process file content. Url: {0}", response.Url);
        }
        else if (received.CodeVersion != version)
        {
            logger.Warning("received server response. Version on server ({0}) is different from the requested one ({1}). Url: {2}",
                received.CodeVersion, version, response.Url);
        }
        else if (!received.SaveToFile())
        {
            logger.Error("failed to save new data to the device. Url: {0}", response.Url);
        }
        else
        {
            take(received);
            logger.Info("successfully updated from server (new version is {0})", version);
        }
    }
}
