using Vuro.ToolKit.Sounds;

namespace Vuro.ToolKit.LegacyDrawing;

/// <summary>Lets a camera flash as if it took a picture. It takes none: nothing is written.</summary>
public sealed class Screenshotter : Behaviour
{
    /// <summary>Planes so near to each other that the camera sees nothing.</summary>
    private const float BlindNear = 0.01f, BlindFar = 0.02f;

    /// <summary>How many frames stay empty before the flash fades.</summary>
    public int flash_min_frames = 2;

    /// <summary>Seconds until it is gone.</summary>
    public float flash_duration = 0.15f;

    public Color flash_color = Color.White;
    public AudioClip? flash_sound;
    public Shader? flash_shader;

    private Material? flash_material;
    private Camera? cam;
    private float farClipPlane, nearClipPlane;
    private double flash_time_start;
    private bool grab, do_flash;
    private int flash_state;

    /// <summary>Where a picture was last wanted.</summary>
    public string path { get; private set; } = "";

    public bool ensure_dirs { get; private set; }

    public void GrabFrame(string path, bool ensureDirs)
    {
        (this.path, ensure_dirs) = (path, ensureDirs);
        (grab, flash_state) = (true, flash_min_frames);
        Enabled = true;
    }

    protected override void Start()
    {
        cam = GetComponent<Camera>();
        (farClipPlane, nearClipPlane) = (cam?.Far ?? 0, cam?.Near ?? 0);
    }

    protected override void OnCameraEnd()
    {
        if (!cam.IsAlive()) return;
        if (grab)
        {
            grab = false;
            Audio.PlaySound(flash_sound);
            (do_flash, flash_time_start, flash_state) = (true, Time.Now, flash_min_frames);
        }
        var opacity = 0f;
        if (do_flash)
        {
            var time = (float)(Time.Now - flash_time_start);
            do_flash = time <= flash_duration;
            if (do_flash && flash_duration > 0) opacity = 1 - time / flash_duration;
        }
        if (flash_state > 0)
        {
            flash_state--;
            (cam.Far, cam.Near) = (BlindFar, BlindNear);
            opacity = 1;
        }
        else OpenEyes();
        Flash.Draw(ref flash_material, flash_shader, flash_color, opacity);
        // While it listens to its camera, the whole picture is drawn anew in every frame.
        if (!do_flash && flash_state <= 0) Enabled = false;
    }

    protected override void OnDisable() => OpenEyes();

    private void OpenEyes()
    {
        if (cam.IsAlive()) (cam.Far, cam.Near) = (farClipPlane, nearClipPlane);
    }
}
