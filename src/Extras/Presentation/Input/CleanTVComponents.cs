namespace Vuro.ToolKit.LegacyInput;

/// <summary>Takes out what only a television's remote control needs, from this object and all below it.</summary>
public class CleanTVComponents : Behaviour
{
    /// <summary>Cleans when the object wakes, instead of in its first frame.</summary>
    public bool cleanInAwake;

    protected override void Wake()
    {
        if (cleanInAwake) CleanComponents();
    }

    protected override void Start()
    {
        if (!cleanInAwake) CleanComponents();
    }

    protected virtual void CleanComponents()
    {
        if (Host.Device.IsTelevision) return;
        Object.ForComponentsInChildren<InputMTMenu>(Destroy);
        Object.ForComponentsInChildren<InputMTButton>(Destroy);
        Object.ForComponentsInChildren<ButtonSelectReaction>(Destroy);
        Object.ForComponentsInChildren<ButtonToggleReaction>(Destroy);
        Object.ForComponentsInChildren<Transform>(static t => { if (t.Object.Name == "OnIt") Destroy(t.Object); });
    }
}
