using System.Collections;
using Vuro.ToolKit.AppConfiguration.Settings;
using Vuro.ToolKit.Core.Engine.Utilities.Rendering;
using Vuro.ToolKit.Enums;

namespace Vuro.ToolKit.Utilities.Gui.Effects;

/// <summary>Draws one colour over the finished picture of every frame.</summary>
public sealed class ZvScreenFader : Behaviour
{
    private Routine? routine;
    private bool isView;
    private Material? material;

    /// <summary>Begins anew, from the start of this fade.</summary>
    public void Fade(FadingParams fadingParams)
    {
        routine?.Stop();
        ShowAsView(fadingParams.isAutoSetUIViewMode);
        routine = StartRoutine(UpdateFade(fadingParams.ShallowCopy()));
    }

    protected override void Wake() => material = new Material(Shader.Find("Sprites/Default"));

    protected override void OnDisable()
    {
        routine?.Stop();
        ShowAsView(false);
    }

    protected override void OnDestroy() => Destroy(material);

    private IEnumerator UpdateFade(FadingParams fade)
    {
        var covers = fade.mode is QuentaAppFadingMode.Out or QuentaAppFadingMode.OutContinued;
        var (from, to) = covers ? (0f, fade.color.A) : (fade.color.A, 0f);
        var start = Time.Now;
        var share = 0f;
        while (share < 1)
        {
            yield return Wait.EndOfFrame;
            share = fade.duration > 0 ? Numbers.Clamp01((float)(Time.Now - start) / fade.duration) : 1;
            DrawFullscreenQuad(fade.color.WithAlpha(Numbers.Lerp(from, to, share)));
        }
        ShowAsView(false);
        while (fade.mode is QuentaAppFadingMode.InContinued or QuentaAppFadingMode.OutContinued)
        {
            yield return Wait.EndOfFrame;
            DrawFullscreenQuad(fade.color.WithAlpha(to));
        }
    }

    private void ShowAsView(bool isShown)
    {
        if (isShown || isView) ZvScreenFaderController.ShowAsView(isShown);
        isView = isShown;
    }

    private void DrawFullscreenQuad(Color color)
    {
        if (color.A <= 0) return;
        material!.Color = color;
        GLHelper.DrawQuad(Rect.Unit, null, material, view: Rect.Unit);
    }
}
