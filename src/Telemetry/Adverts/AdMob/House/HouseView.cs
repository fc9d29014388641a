namespace Vuro.ToolKit.AdvertisementService.AdMob.House;

/// <summary>An advert that is always there after a moment.</summary>
internal abstract class HouseView : IAdView
{
    private const float LoadingTime = 0.5f;

    private SceneObject? board;

    public event Action? AdLoaded;
    public event Action<LoadError>? AdFailedToLoad { add { } remove { } }
    public event Action? AdOpening;
    public event Action<AdValue>? AdPaid { add { } remove { } }

    public string MediationAdapterClassName => "House";

    public void Load(AdRequest request) =>
        RoutineHelper.StartRoutine(RoutineHelper.WaitThenCallback(LoadingTime, () => AdLoaded?.Invoke()));

    public virtual void Show()
    {
        if (board is { IsAlive: true }) return;
        board = new SceneObject("__advert");
        board.SurviveSceneLoads();
        board.AddComponent<HouseBoard>().Draw = Draw;
    }

    public virtual void Hide()
    {
        EngineObject.Destroy(board);
        board = null;
    }

    public void Destroy() => Hide();

    protected void RaiseOpening() => AdOpening?.Invoke();

    /// <summary>In pixels of the window, from its lower left.</summary>
    protected abstract void Draw(VertexBatch batch);
}
