namespace Game;

/// <summary>Runs a picture through a row of textures, ever slower, and stays on the last one.</summary>
public sealed class TextureRotator : Behaviour
{
    /// <summary>Seconds.</summary>
    public float duration = 0.5f;

    public float powerDecay = 1;

    /// <summary>Rounds a second at the start.</summary>
    public float speed = 7;

    public Texture[] textures = [];

    private Picture? picture;
    private double startTime;
    private float place;

    public event Action? callback;

    protected override void Wake()
    {
        picture = GetComponent<Picture>();
        Enabled = false;
    }

    public void StartReaction()
    {
        startTime = Time.Now;
        Enabled = true;
    }

    public void EndReaction()
    {
        Enabled = false;
        callback.Raise();
    }

    protected override void Update()
    {
        var t = (float)((Time.Now - startTime) / duration);
        if (!(t < 1))
        {
            EndReaction();
            return;
        }
        if (textures.Length == 0) return;
        place = (speed * (1 - MathF.Pow(t, powerDecay)) * Time.Delta + place) % 1;
        picture?.Texture = textures[(int)(place * textures.Length)];
    }
}
