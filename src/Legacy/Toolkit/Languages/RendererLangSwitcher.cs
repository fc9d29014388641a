namespace Vuro.ToolKit.Legacy;

/// <summary>Switches renderers on only for their language, or off only for it.</summary>
public sealed class RendererLangSwitcher : BaseLangSwitcher
{
    public SerializableDictionaryBase<QuentaAppUILang, SceneObject?>? activateRendererCurrLang, deactivateRendererCurrLang;

    private List<(QuentaAppUILang Language, Renderer Renderer)> _activateRenderers = [], _deactivateRenderers = [];

    protected override void DoInitAwake()
    {
        _activateRenderers = Collect(activateRendererCurrLang);
        _deactivateRenderers = Collect(deactivateRendererCurrLang);
    }

    protected override void OnChangeLangUI(QuentaAppUILang newLang)
    {
        foreach (var (language, renderer) in _activateRenderers) renderer.Enabled = language == newLang;
        foreach (var (language, renderer) in _deactivateRenderers) renderer.Enabled = language != newLang;
    }

    private static List<(QuentaAppUILang, Renderer)> Collect(SerializableDictionaryBase<QuentaAppUILang, SceneObject?>? table) =>
        [.. (table ?? []).Where(static e => e.Value.IsAlive() && e.Value.GetComponent<Renderer>() != null).Select(static e => (e.Key, e.Value!.GetComponent<Renderer>()!))];
}
