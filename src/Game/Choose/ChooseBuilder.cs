namespace Game;

/// <summary>Builds the choice between drawing and playing; it sleeps until something was chosen.</summary>
public static class ChooseBuilder
{
    private const float ButtonScale = 0.68f;

    /// <summary>From its middle to the window's edge.</summary>
    private const float ButtonRoom = 170;

    public static ChooseModule Build(Camera interfaceCamera)
    {
        using var hold = Scenes.HoldWakes();
        var root = new SceneObject("ChooseModule");
        root.SetActive(false);
        var module = root.AddComponent<ChooseModule>();
        var canvas = new SceneObject("Canvas", root.Transform) { Layer = interfaceCamera.Object.Layer };
        canvas.AddComponent<RectTransform>();
        canvas.AddComponent<Canvas>().Camera = interfaceCamera;
        var left = WindowLayout.AddSheet("Left", canvas.Transform, 0);
        left.Object.AddComponent<ClipAnimation>().Clip = Resources.Load<AnimationClip>("Animation/home/house-comes");
        module.homePresenter = HomeButton.Add(left.Transform);

        var frame = new HomeFrame(interfaceCamera);
        var scale = frame.IsUpright ? frame.Scale : 1;
        var panel = frame.AddSheet("Panel", canvas.Transform, scale);
        var aside = MathF.Min(410, frame.Size.X * frame.Scale / scale / 2 - ButtonRoom);
        var presenter = module.choosePresenter = panel.Object.AddComponent<ChoosePresenter>();
        presenter.animator = panel.Object.AddComponent<Animator>();
        presenter.animator.Controller = ScreenKit.Controller("choose-panel");
        presenter.drawButton = AddButton("draw", "button-draw", 640 - aside, 1.5f, panel.Transform);
        presenter.playButton = AddButton("play", "button-play", 640 + aside, -1.5f, panel.Transform);
        presenter.drawButton.Object.AddComponent<SelectionRank>().isFirst = true;
        KeyboardSelection.Add(root, interfaceCamera);
        return module;
    }

    private static ButtonBehaviour AddButton(string name, string drawing, float x, float turn, Transform panel)
    {
        var place = WindowLayout.Add(name, panel, x, 560, 0, 0);
        var button = WindowLayout.Add("Button", place.Transform, 0, 0, 0, 0);
        button.Transform.LocalEulerAngles = new Vector3(0, 0, turn);
        var picture = WindowLayout.AddParts("Picture", button.Transform, drawing, 0, 0, ButtonScale);
        picture.AddComponent<ClipAnimation>().Clip = Resources.Load<AnimationClip>("Animation/home/choice-" + name);
        picture.AddComponent<ChosenPicture>();
        button.Object.AddComponent<BoxCollider2D>().Size = new Vector2(260, 270) * WindowLayout.Pixel;
        var behaviour = button.Object.AddComponent<ButtonBehaviour>();
        behaviour.reactToClickOnly = behaviour.waitsForRelease = true;
        return behaviour;
    }
}
