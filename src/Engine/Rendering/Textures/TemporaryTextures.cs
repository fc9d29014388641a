namespace Vuro.Engine;

/// <summary>Render textures that wait for their next short use; what nobody wants for a while is freed.</summary>
internal static class TemporaryTextures
{
    private const int FramesToKeep = 120;
    private static readonly List<(RenderTexture Texture, int Frame)> Waiting = [];

    static TemporaryTextures() => StaticState.OnReset(Forget);

    public static RenderTexture? Take(RenderTextureDescriptor descriptor)
    {
        for (var i = Waiting.Count - 1; i >= 0; i--)
        {
            var texture = Waiting[i].Texture;
            if (texture.Descriptor != descriptor) continue;
            Waiting.RemoveAt(i);
            return texture;
        }
        return null;
    }

    public static void Return(RenderTexture texture) => Waiting.Add((texture, Time.Frame));

    /// <summary>Once a frame.</summary>
    public static void FreeUnused()
    {
        // The longest waiting lie first.
        while (Waiting.Count > 0 && Time.Frame - Waiting[0].Frame > FramesToKeep)
        {
            EngineObject.Destroy(Waiting[0].Texture);
            Waiting.RemoveAt(0);
        }
    }

    private static void Forget()
    {
        foreach (var (texture, _) in Waiting) texture.ReleaseMemory();
        Waiting.Clear();
    }
}
