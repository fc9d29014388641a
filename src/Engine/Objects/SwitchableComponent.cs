namespace Vuro.Engine;

/// <summary>A component with a switch of its own beside its object's: behaviours, renderers, colliders.</summary>
public abstract class SwitchableComponent : Component
{
    [Stored] private bool enabled = true;

    public bool Enabled
    {
        get => enabled;
        set
        {
            if (enabled == value) return;
            enabled = value;
            if (IsAlive) UpdateOnState();
        }
    }

    private protected override bool WantsToBeOn => enabled;
}
