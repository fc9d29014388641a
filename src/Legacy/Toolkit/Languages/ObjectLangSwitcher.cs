using Vuro.ToolKit.AppConfiguration;

namespace Vuro.ToolKit.Legacy;

/// <summary>Shows one of several objects.</summary>
public sealed class ObjectLangSwitcher : BaseLangSwitcher
{
    public SerializableDictionaryBase<QuentaAppUILang, SceneObject?>? langObjects;

    /// <summary>Languages without an object share that of "none", and not that of the default language.</summary>
    public bool uniMode;

    private QuentaAppUILang _curentLang;

    protected override void OnChangeLangUI(QuentaAppUILang newLang)
    {
        if (langObjects == null || newLang != QuentaAppUILang.none && newLang == _curentLang) return;
        if (!langObjects.ContainsKey(newLang)) newLang = uniMode ? QuentaAppUILang.none : AppSettings.instance.UI.DefaultLang;
        _curentLang = newLang;
        foreach (var known in langObjects.Values)
            if (known.IsAlive()) known.SetActive(false);
        var shown = langObjects.TryGetValue(newLang, out var own) ? own : langObjects.GetValueOrDefault(QuentaAppUILang.none);
        if (shown.IsAlive()) shown.SetActive(true);
    }
}
