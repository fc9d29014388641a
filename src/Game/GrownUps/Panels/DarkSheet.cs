namespace Game;

/// <summary>
/// Darkens all that lies behind a menu, and what the window may have beside the picture. Several together are no darker than
/// one, and while one menu takes the place of another it stays as dark.
/// </summary>
public sealed class DarkSheet : Behaviour
{
    private const float Darkest = 0.56f;

    private static readonly List<DarkSheet> Open = [];

    /// <summary>Written by the clips of the menu.</summary>
    public float alpha = Darkest;

    /// <summary>Its menu lies before the one that follows.</summary>
    public bool isLeaving;

    static DarkSheet() => StaticState.OnReset(Open.Clear);

    protected override void OnEnable() => Open.Add(this);

    protected override void OnDisable()
    {
        Open.Remove(this);
        if (Open.Count == 0) WindowSurround.Shade = 0;
    }

    protected override void LateUpdate()
    {
        // The one farthest behind stands for them all.
        var shade = 0f;
        if ((Open.Find(static s => s.IsAlive && !s.isLeaving) ?? Open.Find(static s => s.IsAlive)) == this)
        {
            foreach (var sheet in Open) shade += sheet.alpha;
            shade = MathF.Min(shade, Darkest);
            WindowSurround.Shade = shade;
        }
        // Its material has the colour.
        GetComponent<Picture>()!.Color = Color.White.WithAlpha(shade / Darkest);
    }
}
