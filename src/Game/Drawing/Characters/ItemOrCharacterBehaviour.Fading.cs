using System.Collections;

namespace Game;

/// <content>Lets the object give way to an empty page.</content>
public partial class ItemOrCharacterBehaviour
{
    /// <summary>A painted object becomes clear; of one that was never painted only white paper is left.</summary>
    public void StartFading(float time) => StartRoutine(FadeOut(time));

    public void CancelFading()
    {
        foreach (var renderer in Object.GetComponentsInChildren<Renderer>(includeInactive: true)) SetAlpha(renderer, 1);
        foreach (var back in Backs) back.Enabled = true;
    }

    /// <summary>The white behind each painted part, which otherwise fades with it.</summary>
    private IEnumerable<InkLines> Backs => Object.GetComponentsInChildren<InkLines>(includeInactive: true).Where(l => l.IsBack);

    private IEnumerator FadeOut(float timer)
    {
        // If all of a part became clear, the lines of what lies behind it would show.
        var white = IsPainted() ? Backs.Select(b => b.Object).ToHashSet() : [.. Object.GetComponentsInChildren<PaintableObject>(includeInactive: true).Select(p => p.Object)];
        foreach (var back in Backs) back.Enabled = false;
        // The other faces, too: it may change them on the way.
        var fading = Object.GetComponentsInChildren<Renderer>(includeInactive: true).Where(r => !white.Contains(r.Object)).ToList();
        // Each step takes its share of the time that is left, so the way is done before the time is over.
        for (var gone = 0f; timer > 0 && gone < 1; timer -= Time.Delta)
        {
            gone = MathF.Min(gone + Time.Delta / timer, 1);
            foreach (var renderer in fading)
                if (renderer.IsAlive)
                    SetAlpha(renderer, 1 - gone);
            yield return null;
        }
    }

    private static void SetAlpha(Renderer renderer, float alpha)
    {
        var block = new PropertyBlock();
        renderer.GetPropertyBlock(block);
        var color = renderer.SharedMaterial?.Color ?? Color.White;
        block.SetColor(ShaderProperty.Color, color.WithAlpha(color.A * alpha));
        renderer.SetPropertyBlock(block);
    }
}
