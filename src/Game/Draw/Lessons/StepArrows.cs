namespace Game;

/// <summary>
/// Builds the arrows that lead from part to part of a picture. Each has a look for both its states, "ActiveState" and
/// "PassiveState"; whoever owns the arrow shows one of them.
/// </summary>
public static class StepArrows
{
    private const float TouchSize = 130;

    /// <param name="sheet">A sheet of <see cref="WindowLayout"/> on the left edge.</param>
    public static UIButton AddPrevious(Transform sheet) => Add(sheet, "Previous", "button-previous", 98, 626);

    /// <summary>While it is active it nods now and then.</summary>
    /// <param name="sheet">A sheet of <see cref="WindowLayout"/> on the right edge, where the palettes are.</param>
    public static UIButton AddNext(Transform sheet)
    {
        var button = Add(sheet, "Next", "button-next", 854, 622);
        var nod = new AnimatorState { Name = "Nod", Clip = Resources.Load<AnimationClip>("Animation/interface/arrow-nod") };
        button.Transform.Find("ActiveState")!.Object.AddComponent<Animator>().Controller = new AnimatorController { Name = "arrow", States = [nod] };
        return button;
    }

    private static UIButton Add(Transform sheet, string name, string drawing, float x, float y)
    {
        using var hold = Scenes.HoldWakes();
        var root = WindowLayout.Add(name, sheet, x, y + WindowLayout.RoomAround(sheet).Below, TouchSize, TouchSize);
        root.Object.AddComponent<TouchArea>();
        var middle = TouchSize / 2;
        var active = WindowLayout.Add("ActiveState", root.Transform, middle, middle, 0, 0).Transform;
        foreach (var part in WindowLayout.Load(drawing).Parts.Where(p => p.Parent < 0))
            WindowLayout.AddPicture(part.Name, active, drawing, 0, 0, part: part.Name);
        root.Object.AddComponent<SinkingThing>().thing = active.Find("thing");
        WindowLayout.AddPicture("PassiveState", root.Transform, drawing + "-off", middle, middle).Object.SetActive(false);
        var button = root.Object.AddComponent<UIButton>();
        button.asyncTouch = true;
        return button;
    }
}
