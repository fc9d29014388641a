namespace Vuro.ToolKit.ApplicationState;

/// <summary>Counts as an open view while it is on. Whatever ends that, also a change of the scene, takes its bits away.</summary>
public abstract class CountedView : Behaviour
{
    private IDisposable? hold;

    protected abstract QuentaAppUIViewMode ViewMode { get; }

    /// <summary>Lets any object count as a view.</summary>
    public static void Mark(SceneObject view, QuentaAppUIViewMode mode)
    {
        var mark = view.GetComponent<MarkedView>() ?? view.AddComponent<MarkedView>();
        mark.Enabled = false;
        mark.Mode = mode;
        mark.Enabled = true;
    }

    protected override void OnEnable() => hold = AppState.instance.Open(ViewMode);

    protected override void OnDisable() => hold?.Dispose();

    private sealed class MarkedView : CountedView
    {
        public QuentaAppUIViewMode Mode;

        protected override QuentaAppUIViewMode ViewMode => Mode;
    }
}
