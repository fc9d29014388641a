namespace Game;

/// <summary>Lets the picture on its object draw itself whenever it appears.</summary>
public sealed class SelfDrawing : Behaviour
{
    private const float Duration = 0.2f;

    /// <summary>Seconds until whatever brings the picture along has arrived.</summary>
    public float pause;

    private float passed;

    /// <summary>Draws it once more, unless it has yet to begin.</summary>
    public void Draw()
    {
        if (passed > 0) Show(0);
    }

    protected override void OnEnable() => Show(-pause);

    protected override void Update()
    {
        if (passed < Duration) Show(passed + Time.Delta);
    }

    private void Show(float time)
    {
        passed = time;
        GetComponent<Picture>()!.FillAmount = passed / Duration;
    }
}
