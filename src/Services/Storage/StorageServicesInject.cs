using Vuro.ToolKit.StorageServices.FileStorage;
using Vuro.ToolKit.StorageServices.FileStorage.Audio;
using Vuro.ToolKit.StorageServices.Ovh;

namespace Vuro.ToolKit.StorageServices.Inject;

public static class StorageServicesExtension
{
    public static StorageServicesInject DiStorageServices(this ServiceContainer container) => new(container);
}

public sealed class StorageServicesInject(ServiceContainer container)
{
    public StorageServicesInject BindAllServices() => BindOvhAccountProvider().BindFileLoader().BindAudioLoader();

    public StorageServicesInject BindOvhAccountProvider()
    {
        container.Bind<IOvhAccountProvider>().To<OvhAccountProviderImpl>();
        return this;
    }

    public StorageServicesInject BindFileLoader()
    {
        container.Bind<IFileLoader>().To<FileLoaderImpl>();
        return this;
    }

    public StorageServicesInject BindAudioLoader()
    {
        container.BindWithInterfaces<AudioLoaderImpl>();
        return this;
    }

    /// <summary>For code that uses the static faces.</summary>
    public StorageServicesInject BindOutdatedSystem()
    {
        container.Bind<OutdatedSystemInstaller>();
        return this;
    }
}

/// <summary>Hands the loaders to their static faces.</summary>
public sealed class OutdatedSystemInstaller(IFileLoader fileLoader, AudioLoaderImpl audioLoader) : IInitializable
{
    public void Initialize()
    {
        FileLoader.Initialize(fileLoader);
        AudioLoader.Initialize(audioLoader);
    }
}
