using Vuro.ToolKit.Core.Engine.Serialization;
using Vuro.ToolKit.Enums;
using Vuro.ToolKit.Legacy;

namespace Game;

/// <summary>Marks the chosen one in the list of languages.</summary>
public sealed class LanguageSwitcher : BaseLangSwitcher
{
    public QuentaAppUILangAndSceneObjectDictionary languages = [];

    /// <summary>The mark.</summary>
    public SceneObject activeLanguageBox = null!;

    public Color activeColor, passiveColor;

    /// <summary>The button of the language in use.</summary>
    public SceneObject? Chosen { get; private set; }

    protected override void DoInitAwake()
    {
        foreach (var language in languages.Values) Paint(language, passiveColor);
    }

    protected override void OnChangeLangUI(QuentaAppUILang newLang)
    {
        AnalyticsManager.InfoMenu.LangChange = newLang.ToString();
        Paint(Chosen, passiveColor);
        Chosen = languages.GetValueOrDefault(newLang);
        Paint(Chosen, activeColor);
        if (Chosen == null) return;
        activeLanguageBox.Transform.SetParent(Chosen.Transform, false);
        // Below the name.
        activeLanguageBox.Transform.SiblingIndex = 0;
        activeLanguageBox.GetComponent<SelfDrawing>()?.Draw();
    }

    private static void Paint(SceneObject? language, Color color)
    {
        if (language?.GetComponentInChildren<Label>() is { } label) label.Color = color;
    }
}

/// <summary>An object for each language.</summary>
public sealed class QuentaAppUILangAndSceneObjectDictionary : SerializableDictionaryBase<QuentaAppUILang, SceneObject>;
