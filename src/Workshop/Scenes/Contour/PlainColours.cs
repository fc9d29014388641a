/*
 * Gives each part of the paired figures a second, plain look and shows it for a moment on request.
 * SetUp makes one material for each part and keeps the frame components in a list; Show starts a
 * coroutine over that list, which ends drawing, waits, swaps the looks, waits again and swaps
 * back. SetUp has to come after the twins are paired, as it reads their parts once.
 */
using System.Collections;
using Vuro.ToolKit.LegacyDrawing;

namespace Workshop;

/// <summary>Shows each part for a while in the one colour that its painting has on average.</summary>
public sealed class PlainColours : Behaviour
{
    private const float Seconds = 1.5f;

    private readonly List<ContourFrameAnim> parts = [];
    private List<ColorizeMaterialFromContourDrawable> others = [];
    private bool isShowing;

    /// <param name="others">Take such a colour meanwhile, and keep it.</param>
    public void SetUp(ContourTwins twins, List<ColorizeMaterialFromContourDrawable> others)
    {
        this.others = others;
        foreach (var part in twins.Parts)
        {
            var plain = new Material(Shader.Find("Custom/FillingShader")) { MainTexture = part.deriv_info!.DstMat!.MainTexture };
            plain.SetVector("_FillingAlpha", System.Numerics.Vector4.One);
            part.deriv_info.SetVectorKeyword(plain);
            part.deriv_info.DstFrames = [plain];
            parts.Add(part.Object.AddComponent<ContourFrameAnim>());
        }
    }

    public void Show()
    {
        // A call during a showing is dropped, since two routines would switch drawing on and off
        // against each other.
        if (!isShowing) StartRoutine(ShowAll());
    }

    private IEnumerator ShowAll()
    {
        isShowing = true;
        foreach (var part in parts) part.drawable!.DrawingEnabled = false;
        while (parts.Exists(static p => p.drawable!.IsLiving)) yield return null;
        // The swap waits until no part is living any more, and a part without painted tiles keeps
        // its look.
        foreach (var part in parts)
            if (part.drawable!.NonemptyTiles is { Count: > 0 }) part.ReplaceTexture(0);
        foreach (var other in others) other.OnEnabled();
        yield return Wait.Seconds(Seconds);
        foreach (var part in parts)
        {
            part.ReplaceTexture(-1);
            part.drawable!.DrawingEnabled = true;
        }
        isShowing = false;
    }
}
