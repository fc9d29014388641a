namespace Vuro.Engine;

/// <summary>The picture that the program draws: the window's inside, or the test's.</summary>
public static class Screen
{
    public const float UsualDpi = 96;

    static Screen() => StaticState.OnReset(Reset);

    public static int Width { get; private set; } = 1280;
    public static int Height { get; private set; } = 720;

    /// <summary>Dots per inch as the program is to see them; 0 when unknown.</summary>
    public static float Dpi => Host.Device.DotsPerInch;

    /// <summary>The part without notches and rounded corners, in pixels from the lower left.</summary>
    public static Rect SafeArea { get => safeArea ?? new Rect(0, 0, Width, Height); set => safeArea = value; }
    private static Rect? safeArea;

    /// <summary>The sizes that the display offers.</summary>
    public static IReadOnlyList<(int Width, int Height)> Resolutions { get; set; } = [];

    /// <summary>After the size has changed.</summary>
    public static event Action? Resized;

    public static void SetSize(int width, int height)
    {
        if (width < 1 || height < 1) throw new ArgumentException($"A screen of {width} x {height} pixels shows nothing.");
        if (width == Width && height == Height) return;
        (Width, Height) = (width, height);
        Changed = Changes.Next();
        Resized?.Invoke();
    }

    /// <summary>The number of the latest change of size.</summary>
    internal static long Changed { get; private set; }

    private static void Reset()
    {
        Resized = null;
        safeArea = null;
        Resolutions = [];
        SetSize(1280, 720);
    }
}
