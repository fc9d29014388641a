using Vuro.ToolKit.Logging.Core;
using Vuro.ToolKit.Logging.Core.Interfaces;
using Vuro.ToolKit.StorageServices.Ovh;

namespace Vuro.ToolKit.StorageServices.FileStorage;

/// <summary>What the file loader can fetch beside the texts and bundles that every game needs.</summary>
public static class FileLoaderExtensions
{
    private static readonly ILog Logger = LogFactory.CreateFor<FileLoaderImpl>();

    extension(StorageServiceClient client)
    {
        public IStorageService CreateBlobService() => new StorageService(client);
    }

    extension(IFileLoader loader)
    {
        public void LoadJsonBlob<T>(string resourcePath, Action<StorageResponse> onLoaded) where T : class =>
            loader.Log("GetJsonBlob<T>()", resourcePath).GetJsonBlob<T>(onLoaded, resourcePath);

        public void LoadJsonArrayBlob<T>(string resourcePath, Action<StorageResponse> onLoaded) =>
            loader.Log("GetJsonArrayBlob<T>()", resourcePath).GetJsonArrayBlob<T>(onLoaded, resourcePath);

        public void LoadXmlBlob<T>(string resourcePath, Action<StorageResponse> onLoaded) where T : class =>
            loader.Log("GetXmlBlob<T>()", resourcePath).GetXmlBlob<T>(onLoaded, resourcePath);

        public void LoadImageBlob(string resourcePath, Action<StorageResponse> onLoaded) =>
            loader.Log("GetImageBlob()", resourcePath).GetImageBlob(onLoaded, resourcePath);

        public void LoadAudioBlob(string resourcePath, Action<StorageResponse> onLoaded) =>
            loader.Log("GetAudioBlob()", resourcePath).GetAudioBlob(onLoaded, resourcePath);

        public void LoadByteBlob(string resourcePath, Action<StorageResponse> onLoaded) =>
            loader.Log("GetBlob()", resourcePath).GetBlob(onLoaded, resourcePath);

        /// <summary>Is fetched each time: only bundles with a version are kept.</summary>
        public void LoadAssetBundle(string resourcePath, Action<StorageResponse> onLoaded) =>
            loader.Log("GetAssetBundle()", resourcePath).GetAssetBundle(onLoaded, resourcePath);

        /// <inheritdoc cref="LoadAssetBundle(IFileLoader, string, Action{StorageResponse})"/>
        public void LoadAssetBundle(string resourcePath, uint crc, Action<StorageResponse> onLoaded) =>
            loader.Log("GetAssetBundle()", $"{resourcePath}; CRC: {crc}").GetAssetBundle(onLoaded, resourcePath, crc);

        public void LoadAssetBundle(string resourcePath, CachedAssetBundle cachedBundle, uint crc, Action<StorageResponse> onLoaded) =>
            loader.Log("GetAssetBundle()", $"{resourcePath}; Cached as: {cachedBundle}; CRC: {crc}").GetAssetBundle(onLoaded, resourcePath, cachedBundle, crc);

        private IStorageService Log(string operation, string details)
        {
            Logger.Debug($"FileLoader:{operation}; Path: {details}");
            return loader.Client.CreateBlobService();
        }
    }

    extension(FileLoader)
    {
        public static void GetJsonBlob<T>(Action<StorageResponse> callback, string resourcePath) where T : class => FileLoader.Loader.LoadJsonBlob<T>(resourcePath, callback);
        public static void GetJsonArrayBlob<T>(Action<StorageResponse> callback, string resourcePath) => FileLoader.Loader.LoadJsonArrayBlob<T>(resourcePath, callback);
        public static void GetXmlBlob<T>(Action<StorageResponse> callback, string resourcePath) where T : class => FileLoader.Loader.LoadXmlBlob<T>(resourcePath, callback);
        public static void GetImageBlob(Action<StorageResponse> callback, string resourcePath) => FileLoader.Loader.LoadImageBlob(resourcePath, callback);
        public static void GetAudioBlob(Action<StorageResponse> callback, string resourcePath) => FileLoader.Loader.LoadAudioBlob(resourcePath, callback);
        public static void GetBlob(Action<StorageResponse> callback, string resourcePath) => FileLoader.Loader.LoadByteBlob(resourcePath, callback);
        public static void GetAssetBundle(Action<StorageResponse> callback, string resourcePath) => FileLoader.Loader.LoadAssetBundle(resourcePath, callback);
        public static void GetAssetBundle(Action<StorageResponse> callback, string resourcePath, uint crc) => FileLoader.Loader.LoadAssetBundle(resourcePath, crc, callback);
        public static void GetAssetBundle(Action<StorageResponse> callback, string resourcePath, UInt128 hash, uint crc) => FileLoader.Loader.LoadAssetBundle(resourcePath, hash, crc, callback);
        public static void GetAssetBundle(Action<StorageResponse> callback, string resourcePath, CachedAssetBundle cachedBundle, uint crc) => FileLoader.Loader.LoadAssetBundle(resourcePath, cachedBundle, crc, callback);
    }
}
