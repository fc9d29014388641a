namespace Vuro.ToolKit.ApplicationState;

/// <summary>Counts as an open view while it is on. Whatever ends that, also a change of the scene, takes its bits away.</summary>
public class CountedView : Behaviour
{
    private QuentaAppUIViewMode mode;
    private IDisposable? hold;

    protected virtual QuentaAppUIViewMode ViewMode => mode;

    /// <summary>Lets any object count as a view.</summary>
    public static void Mark(SceneObject view, QuentaAppUIViewMode mode)
    {
        var mark = view.GetComponent<CountedView>() ?? view.AddComponent<CountedView>();
        mark.Enabled = false;
        mark.mode = mode;
        mark.Enabled = true;
    }

    protected override void OnEnable() => hold = AppState.instance.Open(ViewMode);

    protected override void OnDisable() => hold?.Dispose();
}
