namespace Vuro.ToolKit.Core.Engine.Extensions;

/// <summary>
/// Makes a texture the active target for a while: <c>using (texture.Activate()) ...</c>. One object serves all such scopes,
/// which nest; each gives back the target before it, unless that was destroyed meanwhile.
/// </summary>
public sealed class RenderTextureActivator : IDisposable
{
    private readonly Stack<RenderTexture?> before = new();

    public static RenderTextureActivator Instance { get; } = new();

    /// <param name="color">Fills the target first; none keeps what it shows.</param>
    public void Activate(RenderTexture? renderTexture, Color? color = null)
    {
        before.Push(RenderTexture.Active);
        RenderTexture.Active = renderTexture;
        if (color is { } fill) Graphics.Clear(renderTexture, fill);
    }

    /// <summary>Ends the innermost scope.</summary>
    public void Dispose() => RenderTexture.Active = before.Pop();
}
