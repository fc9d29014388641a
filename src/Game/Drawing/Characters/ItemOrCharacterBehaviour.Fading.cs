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
    }

    private IEnumerator FadeOut(float timer)
    {
        // Paper that became clear would show the lines of what lies behind it.
        var staysWhite = !IsPainted();
        // The other faces, too: it may change them on the way.
        var fading = Object.GetComponentsInChildren<Renderer>(includeInactive: true)
            .Where(r => !staysWhite || r.GetComponent<PaintableObject>() == null).ToList();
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
