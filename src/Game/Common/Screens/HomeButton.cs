namespace Game;

/// <summary>Builds the little house at the upper left, the same on every screen that has one.</summary>
public static class HomeButton
{
    private const float TouchSize = 110 * WindowLayout.Pixel;

    /// <param name="sheet">A sheet of <see cref="WindowLayout"/> on the left edge.</param>
    public static HomePresenter Add(Transform sheet)
    {
        using var hold = Scenes.HoldWakes();
        var place = WindowLayout.Add("Home", sheet, 92, 90 - WindowLayout.RoomAround(sheet).Above, 0, 0);
        place.Transform.LocalEulerAngles = new Vector3(0, 0, 3);
        WindowLayout.AddPicture("Rim", place.Transform, "button-home", 0, 0, part: "rim");
        WindowLayout.AddPicture("Shadow", place.Transform, "button-home", 0, 0, part: "shadow");
        var thing = WindowLayout.AddPicture("Thing", place.Transform, "button-home", 0, 0, part: "thing");
        place.Object.AddComponent<BoxCollider2D>().Size = new Vector2(TouchSize);
        var button = place.Object.AddComponent<ButtonBehaviour>();
        (button.isHookEsc, button.reactToClickOnly, button.waitsForRelease) = (true, true, true);
        place.Object.AddComponent<SinkingThing>().thing = thing.Transform;
        var presenter = place.Object.AddComponent<HomePresenter>();
        presenter.SetUp(button);
        return presenter;
    }
}
