using Vuro.ToolKit.StorageServices.FileStorage;
using Vuro.ToolKit.StorageServices.FileStorage.Audio;

namespace Vuro.ToolKit.StorageServices.Inject;

/// <summary>Hands the loaders to their static faces.</summary>
public sealed class OutdatedSystemInstaller(IFileLoader fileLoader, AudioLoaderImpl audioLoader) : IInitializable
{
    public void Initialize()
    {
        FileLoader.Initialize(fileLoader);
        AudioLoader.Initialize(audioLoader);
    }
}
