using Vuro.ToolKit.StandardMenus;

namespace Game;

/// <summary>A note on the home screen that shows one of the animal's items.</summary>
public sealed class ItemContainerCellBehaviour : ButtonWidget
{
    private static readonly int Bigger = Animator.StringToHash("Bigger");

    /// <summary>Holds the item.</summary>
    public SceneObject Container = null!;

    /// <summary>What it hangs on, if it hangs: they come and go together.</summary>
    public SceneObject? Tape;

    public event EventHandler<ItemContainerCellEventArgs>? Click;

    public ItemBehaviour? Item { get; set; }

    public void BiggerItem() => GetComponent<Animator>()?.SetTrigger(Bigger);

    protected override void DoTouch() => Click.Raise(this, new ItemContainerCellEventArgs(this));

    public sealed class ItemContainerCellEventArgs(ItemContainerCellBehaviour cell) : EventArgs
    {
        public ItemContainerCellBehaviour Cell { get; } = cell;
    }
}
