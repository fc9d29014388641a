using Vuro.Painting;

namespace Workshop;

/// <summary>Lets the button on its object, or below it, finish the present step of a lesson. There is none in a build for children.</summary>
public sealed class CheatButtonPresenter : Behaviour
{
    protected override void Start()
    {
        if (!Host.IsDebugBuild)
        {
            Destroy(Object);
            return;
        }
        var controller = PaintController.Instance;
        Object.GetComponentInChildren<Button>()?.OnClick.Add(() => controller?.Cheat());
    }
}
