namespace Vuro.Engine;

/// <summary>
/// Puts the picture of a frame together from all cameras. The picture is kept, and only what changed since is drawn again;
/// in a frame without a visible change nothing is.
/// </summary>
internal static class CameraDrawing
{
    private static readonly DamagedArea Damage = new();
    private static readonly List<Camera> Cameras = [], OnScreen = [], OnScreenBefore = [];
    private static long pictureVersion, upToDate;
    private static float resting;

    /// <summary>In pixels. What moves less from one picture to the next looks the same when it moves less often.</summary>
    public const float SmallestStep = 0.75f;

    /// <summary>In seconds. Then even the slowest breath goes on.</summary>
    public const float LongestRest = 0.1f;

    /// <summary>How much of the screen the last frame drew again, in 0..1; small moves that had rested until then do not count.</summary>
    public static float ChangedShare { get; private set; }

    /// <summary>How far anything has moved on the screen since the frame before, in pixels. Infinite for changes of another kind.</summary>
    public static float LargestMove { get; private set; }

    public static void DrawAll()
    {
        var device = GlDevice.Current!;
        device.CleanUp();
        TemporaryTextures.FreeUnused();
        Canvas.OrderAll();
        Cameras.Clear();
        Cameras.AddRange(Camera.Live);
        OnScreen.Clear();
        foreach (var camera in Cameras)
            if (camera.TargetTexture != null) Draw(camera);
            else OnScreen.Add(camera);
        DrawScreen(device);
        OnScreenBefore.Clear();
        OnScreenBefore.AddRange(OnScreen);
    }

    /// <summary>Draws one camera, if that would change anything where it draws.</summary>
    public static void Draw(Camera camera)
    {
        var device = GlDevice.Current ?? throw new InvalidOperationException("Nothing can be drawn before there is a GameWindow.");
        var target = camera.TargetTexture;
        var damage = camera.View.OwnDamage;
        damage.Start(target?.Width ?? Screen.Width, target?.Height ?? Screen.Height);
        if (target == null || target.Version != camera.View.TargetVersion || DrawsAfterwards(camera)) damage.AddAll();
        camera.View.Look(damage);
        if (damage.IsEmpty) return;
        Draw(camera, device, damage);
        camera.View.TargetVersion = target?.Version ?? 0;
    }

    private static void DrawScreen(GlDevice device)
    {
        Damage.Start(Screen.Width, Screen.Height);
        // Others may have drawn over the picture since, and what is no longer there cannot be told from what is.
        if (device.ScreenVersion != pictureVersion || Screen.Changed > upToDate || !OnScreen.SequenceEqual(OnScreenBefore)) Damage.AddAll();
        upToDate = Changes.Latest;
        LargestMove = 0;
        resting += Time.RealDelta;
        var rests = GameLoop.IsQuiet && resting < LongestRest;
        if (!rests) resting = 0;
        foreach (var camera in OnScreen)
        {
            if (DrawsAfterwards(camera)) Damage.AddAll();
            camera.View.Look(Damage, rests ? SmallestStep : 0);
            LargestMove = MathF.Max(LargestMove, camera.View.LargestMove);
        }
        if (rests || !GameLoop.IsQuiet) ChangedShare = Damage.Share;
        if (!Damage.IsEmpty && OnScreen.Count > 0)
        {
            // Where no camera wipes the old picture away, soft edges would grow darker with each drawing.
            if (OnScreen[0] is not { Clear: CameraClear.Color } first || first.Viewport != Rect.Unit)
                foreach (var part in Damage.Parts) device.Clear(null, Color.Black, part);
            foreach (var camera in OnScreen) Draw(camera, device, Damage);
        }
        pictureVersion = device.ScreenVersion;
    }

    private static void Draw(Camera camera, GlDevice device, DamagedArea damage)
    {
        Camera.Current = camera;
        foreach (var part in damage.Parts) camera.View.Draw(device, part);
        if (DrawsAfterwards(camera))
        {
            var target = RenderTexture.Active;
            RenderTexture.Active = camera.TargetTexture;
            foreach (var listener in camera.Object.DrawingListeners) Guard.Run(listener, static l => l.OnCameraEnd());
            RenderTexture.Active = target;
        }
        Camera.Current = null;
    }

    private static bool DrawsAfterwards(Camera camera)
    {
        foreach (var listener in camera.Object.DrawingListeners)
            if (FrameCallbacks.DrawsAfterCamera(listener))
                return true;
        return false;
    }
}
