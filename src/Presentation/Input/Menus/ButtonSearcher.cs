namespace Vuro.ToolKit.LegacyInput.Internal;

/// <summary>Finds the button that lies best in a direction.</summary>
internal sealed class ButtonSearcher
{
    private readonly Action<InputMTButton> offer;
    private InputMTMenu menu = null!;
    private InputMTButton? selectedButton;
    private Bounds totalBounds;
    private bool pressX, pressY;
    private Vector2 origin, direction;
    private float bestCost;
    private SceneObject? bestButton;

    public ButtonSearcher() => offer = Offer;

    public SceneObject? Search(InputMTMenu menu, Bounds totalBounds, Bounds start, int moveX, int moveY, bool pressX, bool pressY)
    {
        (this.menu, this.totalBounds, this.pressX, this.pressY) = (menu, totalBounds, pressX, pressY);
        selectedButton = menu.Selected.IsAlive() ? menu.Selected.GetComponent<InputMTButton>() : null;
        origin = new Vector2(start.Center.X, start.Center.Y);
        direction = Vector2.Normalize(new Vector2(moveX, moveY));
        (bestCost, bestButton) = (float.PositiveInfinity, null);
        menu.Process(offer);
        return bestButton;
    }

    private void Offer(InputMTButton button)
    {
        if (!button.Selectable || !button.bounds_initialized || button.Object == menu.Selected) return;
        if (!button.CanConnect(menu.Selected, pressX, pressY) || selectedButton?.CanConnect(button.Object, pressX, pressY) == false) return;
        // In a menu that goes on from end to end, each button also lies beyond the far edges.
        var (turnsX, turnsY) = (menu.LoopX ? 1 : 0, menu.LoopY ? 1 : 0);
        for (var i = -turnsY; i <= turnsY; i++)
            for (var j = -turnsX; j <= turnsX; j++)
                Weigh(button, new Vector2(button.bounds.Center.X + j * totalBounds.Size.X, button.bounds.Center.Y + i * totalBounds.Size.Y));
    }

    private void Weigh(InputMTButton button, Vector2 place)
    {
        var way = place - origin;
        var ahead = Vector2.Dot(way, direction);
        if (ahead <= 0) return;
        var aside = (way - direction * ahead).Length();
        if (MathF.Atan2(aside, ahead) * 57.29578f > menu.AngleLimit) return;
        var cost = aside + way.Length();
        if (cost >= bestCost) return;
        (bestCost, bestButton) = (cost, button.Object);
    }
}
