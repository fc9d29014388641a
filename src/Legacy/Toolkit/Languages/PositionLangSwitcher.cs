namespace Vuro.ToolKit.Legacy;

/// <summary>Puts its object where the current language needs it.</summary>
public sealed class PositionLangSwitcher : BaseLangSwitcher
{
    /// <summary>Needs a place for "none" or for the default language, which serves all languages without one.</summary>
    public SerializableDictionaryBase<QuentaAppUILang, Vector3> localPositions = [];

    private Vector3? _defLocalPosition;

    protected override void DoInitAwake()
    {
        if (localPositions.TryGetValue(QuentaAppUILang.none, out var place) || localPositions.TryGetValue(AppState.instance.defaultLang, out place)) _defLocalPosition = place;
        else EngineLog.Error($"{Object.Name} has no place for the default language.", this);
    }

    protected override void OnChangeLangUI(QuentaAppUILang newLang)
    {
        if (_defLocalPosition is not { } usual) return;
        localPositions.TryAdd(newLang, usual);
        Transform.LocalPosition = localPositions[newLang];
    }
}
