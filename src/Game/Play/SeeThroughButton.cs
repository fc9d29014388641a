namespace Game;

/// <summary>A button of the play zone lets the animal be seen that passes behind it.</summary>
public sealed class SeeThroughButton : Behaviour
{
    private const float Alpha = 0.3f, FadeTime = 0.2f;

    /// <summary>Half the button's size, in units of the screen.</summary>
    private const float Reach = 50 * WindowLayout.Pixel;

    public Camera uiCamera = null!;

    private IReadOnlyList<Picture> pictures = [];
    private List<Renderer> papers = [];
    private float alpha = 1;

    public void Watch(CharacterBehaviour animal)
    {
        pictures = Object.GetComponentsInChildren<Picture>();
        papers = [.. animal.Object.GetComponentsInChildren<PaintableObject>().Select(p => p.GetRenderer()).OfType<Renderer>()];
    }

    protected override void LateUpdate()
    {
        var wanted = IsInFront ? Alpha : 1;
        if (alpha == wanted) return;
        var step = Time.Delta / FadeTime;
        alpha = Math.Clamp(wanted, alpha - step, alpha + step);
        foreach (var picture in pictures) picture.Color = Color.White.WithAlpha(alpha);
    }

    private bool IsInFront
    {
        get
        {
            if (Camera.Main is not { } camera) return false;
            var scale = camera.OrthographicSize / uiCamera.OrthographicSize;
            var place = (Transform.Position - uiCamera.Transform.Position) * scale + camera.Transform.Position;
            foreach (var paper in papers)
            {
                if (!paper.IsAlive) continue;
                var box = paper.Bounds;
                if (MathF.Abs(place.X - box.Center.X) < box.Extents.X + Reach * scale && MathF.Abs(place.Y - box.Center.Y) < box.Extents.Y + Reach * scale) return true;
            }
            return false;
        }
    }
}
