namespace Game;

/// <summary>The last moment of a menu that was closed.</summary>
public sealed class LeavingMenu : Behaviour
{
    private ClipAnimation motion = null!;

    protected override void Wake() => motion = PanelKit.Move(Object, "panel-leaves");

    protected override void Update()
    {
        if (!motion.IsPlaying) Destroy(Object);
    }
}
