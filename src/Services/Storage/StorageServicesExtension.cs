namespace Vuro.ToolKit.StorageServices.Inject;

public static class StorageServicesExtension
{
    public static StorageServicesInject DiStorageServices(this ServiceContainer container) => new(container);
}
