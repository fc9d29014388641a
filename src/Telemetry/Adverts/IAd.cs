namespace Vuro.ToolKit.AdvertisementService.Interfaces;

/// <summary>One advert: loaded once, shown, and destroyed when disposed.</summary>
public interface IAd : IDisposable
{
    AdUnitId UnitId { get; }
    string UniqueId { get; }

    /// <summary>Networks change it on threads of their own.</summary>
    AdEntityState AdEntityState { get; }

    /// <summary>The task ends with the advert's fate. Who gives up waiting may still look at the state later.</summary>
    LoadingTask Load(ICommonAdSettings adSettings);

    void Show();
}
