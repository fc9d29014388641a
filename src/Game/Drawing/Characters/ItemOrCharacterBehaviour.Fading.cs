using System.Collections;
using System.Numerics;
using Vuro.Engine;
using Vuro.ToolKit.Painting;

namespace Game;

/// <content>Lets the object give way to an empty page.</content>
public partial class ItemOrCharacterBehaviour
{
    private static readonly ShaderProperty ContourColor = "_ContourColor";

    /// <summary>A painted object becomes clear; of one that was never painted the lines turn white.</summary>
    public void StartFading(float time) => StartRoutine(FadeOut(time));

    public void CancelFading()
    {
        var block = new PropertyBlock();
        foreach (var renderer in Object.GetComponentsInChildren<Renderer>())
        {
            if (!renderer.HasPropertyBlock) continue;
            renderer.GetPropertyBlock(block);
            if (block.GetVector(ShaderProperty.Color) is var color && color != default) Lay(renderer, ShaderProperty.Color, color with { W = 1 });
            if (block.GetVector(ContourColor) != default) Lay(renderer, ContourColor, LineColorOf(renderer));
        }
    }

    private IEnumerator FadeOut(float timer)
    {
        var isPainted = IsPainted();
        var fading = Object.GetComponentsInChildren<Renderer>()
            .Select(r => (Renderer: r, IsLine: !isPainted && r.GetComponent<PaintableObject>() != null)).ToList();
        var contours = fading.ToDictionary(f => f.Renderer, f => LineColorOf(f.Renderer));
        // Each step takes its share of the time that is left, so the way is done before the time is over.
        for (var gone = 0f; timer > 0 && gone < 1; timer -= Time.Delta)
        {
            gone = MathF.Min(gone + Time.Delta / timer, 1);
            foreach (var (renderer, isLine) in fading)
            {
                if (!renderer.IsAlive) continue;
                if (!isLine) Lay(renderer, ShaderProperty.Color, ColorOf(renderer) with { W = 1 - gone });
                else Lay(renderer, ContourColor, Vector4.Min(contours[renderer] + new Vector4(gone, gone, gone, 0), Vector4.One));
            }
            yield return null;
        }
    }

    private static Vector4 ColorOf(Renderer renderer) => renderer.SharedMaterial?.Color ?? Color.White;

    private static Vector4 LineColorOf(Renderer renderer) => renderer.SharedMaterial?.GetVector(ContourColor) ?? default;

    private static void Lay(Renderer renderer, ShaderProperty property, Vector4 value)
    {
        var block = new PropertyBlock();
        renderer.GetPropertyBlock(block);
        block.SetVector(property, value);
        renderer.SetPropertyBlock(block);
    }
}
