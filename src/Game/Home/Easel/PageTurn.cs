namespace Game;

/// <summary>On the rolled-up end of the page: the old page shows only above it. While it is there, its camera draws that part.</summary>
public sealed class PageTurn : Behaviour
{
    public Camera pageCamera = null!;

    protected override void OnEnable() => pageCamera.Enabled = true;

    protected override void OnDisable() => pageCamera.Enabled = false;

    protected override void LateUpdate()
    {
        if (Camera.Main is not { } main) return;
        var hidden = Numbers.Clamp01(main.WorldToViewport(Transform.Position).Y);
        pageCamera.Viewport = new Rect(0, hidden, 1, 1 - hidden);
        pageCamera.OrthographicSize = main.OrthographicSize * (1 - hidden);
        pageCamera.Transform.Position = main.Transform.Position + new Vector3(0, main.OrthographicSize * hidden, 0);
    }
}
