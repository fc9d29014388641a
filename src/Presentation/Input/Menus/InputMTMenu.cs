namespace Vuro.ToolKit.LegacyInput;

/// <summary>A part of the scene whose buttons can be reached with direction keys. The one of highest priority is in charge.</summary>
public sealed class InputMTMenu : Behaviour
{
    public int Priority;

    /// <summary>Goes on from one end to the other.</summary>
    public bool LoopX, LoopY;

    /// <summary>The widest angle in degrees between the pressed direction and the way to a button.</summary>
    public float AngleLimit = 45;

    /// <summary>Seconds until a held direction begins to repeat, and between the repeats; without the latter it never does.</summary>
    public float RepeatDelay = 0.35f, RepeatTime = 0.15f;

    /// <summary>Selected first.</summary>
    public SceneObject? FistItem;

    /// <summary>The first item is only where the first move starts from.</summary>
    public bool FirstImplicit;

    public ResetSelectionMode ResetSelection;

    /// <summary>The key that presses the selected button.</summary>
    public string ButtonName = "Submit";

    /// <summary>Also what the pointer is over.</summary>
    public SceneObject? Selected;

    /// <summary>Moves the pointer to the selection, and lets keys press it.</summary>
    public bool EmulateMouse;

    /// <summary>More places with buttons of this menu.</summary>
    public Transform[] ExtraHierarchies = [];

    private bool wasActivated;

    /// <summary>When the selection goes back to the first item.</summary>
    public enum ResetSelectionMode { Never, AtStart, Always }

    /// <summary>The menu is in charge from now on.</summary>
    public void OnActivation()
    {
        if (ResetSelection == ResetSelectionMode.Always || ResetSelection == ResetSelectionMode.AtStart && !wasActivated) Selected = FistItem;
        wasActivated = true;
    }

    /// <summary>Visits the buttons in order, without those of menus within this one.</summary>
    public void Process(Action<InputMTButton> action)
    {
        Process(Transform, action);
        foreach (var hierarchy in ExtraHierarchies)
            if (hierarchy.IsAlive())
                Process(hierarchy, action);
    }

    private void Process(Transform place, Action<InputMTButton> action)
    {
        if (!place.Object.IsActiveInHierarchy) return;
        if (place.GetComponent<InputMTButton>() is { Enabled: true } button) action(button);
        if (place != Transform && place.GetComponent<InputMTMenu>() is { Enabled: true }) return;
        foreach (var child in place.Children) Process(child, action);
    }

    protected override void OnEnable() => InputMT.AddMenu(this);

    protected override void OnDisable() => InputMT.RemoveMenu(this);
}
