namespace Game;

/// <summary>The mark beside the chosen thing: it slides up and down, and fades.</summary>
public sealed class HighlightArrowController : Behaviour
{
    private const float AlmostNothing = 1e-4f;

    private Material? material;
    private float alpha, alphaSpeed, targetY, speed;
    private bool isAlphaChanging, isMoving;

    protected override void Wake()
    {
        material = GetComponent<Picture>()?.Material;
        alpha = material?.Color.A ?? 1;
    }

    /// <param name="y">In the world.</param>
    /// <param name="time">Seconds; 0 is at once.</param>
    public void MoveTo(float y, float time)
    {
        targetY = y;
        speed = (y - Transform.Position.Y) / time;
        isMoving = true;
    }

    public void Appear(float time) => FadeTo(1, time);

    public void Disappear(float time) => FadeTo(0, time);

    public void SetAlpha()
    {
        if (material != null) material.Color = Color.White.WithAlpha(alpha);
    }

    protected override void Update()
    {
        if (isMoving) Move();
        if (!isAlphaChanging) return;
        alpha += alphaSpeed * Time.Delta;
        isAlphaChanging = alpha is > 0 and < 1;
        alpha = Math.Clamp(alpha, 0, 1);
        SetAlpha();
    }

    private void FadeTo(float to, float time)
    {
        if (MathF.Abs(alpha - to) < AlmostNothing) return;
        alphaSpeed = (to - alpha) / time;
        isAlphaChanging = true;
    }

    private void Move()
    {
        var place = Transform.Position;
        var step = speed * Time.Delta;
        isMoving = MathF.Abs(place.Y - targetY) >= MathF.Abs(step);
        place.Y = isMoving ? place.Y + step : targetY;
        Transform.Position = place;
    }
}
