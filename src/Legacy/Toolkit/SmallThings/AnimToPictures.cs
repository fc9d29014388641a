using System.Globalization;

namespace Vuro.ToolKit.Legacy;

/// <summary>Writes what its camera sees as numbered pictures, while the game goes on from one to the next.</summary>
public sealed class AnimToPictures : Behaviour
{
    /// <summary>The beginning of the files' names.</summary>
    public string path = "./stickers/anim_pers1/pers";

    /// <summary>Pixels for a unit of the world.</summary>
    public float scaleFrame = 0.5f;

    /// <summary>Off, it takes single pictures as asked for by <see cref="Step"/>.</summary>
    public bool play = true;

    public float speed = 1;

    /// <summary>Frames between two pictures.</summary>
    public int skip = 3;

    private bool _step;
    private int _frame, _skips;
    private RenderTexture? _rt;
    private Texture2D? _tex;
    private Camera? _cam;

    public void Step() => _step = true;

    protected override void Start()
    {
        Time.Scale = 0;
        _cam = GetComponent<Camera>();
        if (_cam == null) return;
        var height = Math.Max((int)(scaleFrame * 2 * _cam.OrthographicSize), 1);
        var width = Math.Max((int)(scaleFrame * 2 * _cam.OrthographicSize * _cam.Aspect), 1);
        (_rt, _tex) = (new RenderTexture(width, height, 24), new Texture2D(width, height));
    }

    protected override void Update()
    {
        Time.Scale = 0;
        if (_cam == null || !play && !_step) return;
        _step = false;
        Time.Scale = speed;
        if (_skips > 0)
        {
            _skips--;
            return;
        }
        _skips = skip;
        _cam.TargetTexture = _rt;
        _cam.Render();
        _cam.TargetTexture = null;
        Graphics.ReadPixels(_rt, new Rect(0, 0, _rt!.Width, _rt.Height), _tex!);
        SafeFile.Write(Path.GetFullPath(string.Create(CultureInfo.InvariantCulture, $"{path}_{_frame++:000}.png")), PictureFile.Write(_tex!));
    }

    protected override void OnDisable() => Time.Scale = 1;

    protected override void OnDestroy()
    {
        _rt.Dispose();
        _tex.Dispose();
    }
}
