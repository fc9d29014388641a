using System.Collections;
using Vuro.ToolKit.AppConfiguration.Settings;
using Vuro.ToolKit.ApplicationState;
using Vuro.ToolKit.Core.Engine.Utilities.Rendering;
using Vuro.ToolKit.Enums;

namespace Vuro.ToolKit.Utilities.Gui.Effects;

/// <summary>Draws one colour over the finished picture of every frame.</summary>
public sealed class ZvScreenFader : Behaviour
{
    private Routine? routine;
    private Material? material;

    /// <summary>Begins anew, from the start of this fade.</summary>
    public void Fade(FadingParams fadingParams)
    {
        var last = routine;
        routine = StartRoutine(UpdateFade(fadingParams.ShallowCopy()));
        last?.Stop();
    }

    protected override void Wake() => material = new Material(Shader.Find("Sprites/Default"));

    protected override void OnDisable() => routine?.Stop();

    protected override void OnDestroy() => Destroy(material);

    private IEnumerator UpdateFade(FadingParams fade)
    {
        var covers = fade.mode is QuentaAppFadingMode.Out or QuentaAppFadingMode.OutContinued;
        var (from, to) = covers ? (0f, fade.color.A) : (fade.color.A, 0f);
        var start = Time.Now;
        var share = 0f;
        using (fade.isAutoSetUIViewMode ? AppState.instance?.Open(QuentaAppUIViewMode.FadingView) : null)
            while (share < 1)
            {
                yield return Wait.EndOfFrame;
                share = fade.duration > 0 ? Numbers.Clamp01((float)(Time.Now - start) / fade.duration) : 1;
                DrawFullscreenQuad(fade.color.WithAlpha(Numbers.Lerp(from, to, share)));
            }
        while (fade.mode is QuentaAppFadingMode.InContinued or QuentaAppFadingMode.OutContinued)
        {
            yield return Wait.EndOfFrame;
            DrawFullscreenQuad(fade.color.WithAlpha(to));
        }
    }

    private void DrawFullscreenQuad(Color color)
    {
        if (color.A <= 0) return;
        material!.Color = color;
        GLHelper.DrawQuad(Rect.Unit, null, material, view: Rect.Unit);
    }
}
