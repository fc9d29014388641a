namespace Game;

/// <summary>Switches off what shows only in the scenes of its animal or item, once that moves by itself again.</summary>
public sealed class ChildDisablePlayZoneComponent : Component
{
    [Stored] private List<SceneObject> hiddenItems = [];
    private ItemOrCharacterBehaviour? item;

    public void Hide(SceneObject target) => hiddenItems.Add(target);

    protected override void Wake()
    {
        item = GetComponent<ItemOrCharacterBehaviour>();
        if (item != null) item.OnRuntimeControllerChanged += HideItems;
    }

    protected override void OnDestroy()
    {
        if (item != null) item.OnRuntimeControllerChanged -= HideItems;
    }

    private void HideItems(bool isAttached)
    {
        if (!isAttached) return;
        foreach (var hidden in hiddenItems) hidden.SetActive(false);
    }
}
