using System.Diagnostics.CodeAnalysis;

namespace Vuro.ToolKit.Core.Engine.Extensions;

/// <summary>The test and the end of every engine object.</summary>
public static class EngineExtensions
{
    /// <summary>True for a reference that is set and whose object was not destroyed.</summary>
    public static bool IsAlive([NotNullWhen(true)] this EngineObject? target) => target is { IsAlive: true };

    public static bool IsNotAlive([NotNullWhen(false)] this EngineObject? target) => !target.IsAlive();

    /// <summary>Ends what the program made itself and returns null for the field that held it. A temporary texture goes back to its pool.</summary>
    public static T? Dispose<T>(this T? target, bool destroyAssets = false) where T : EngineObject
    {
        if (target is RenderTexture { IsAlive: true } texture)
        {
            if (texture.IsTemporary)
            {
                texture.GiveBack();
                return null;
            }
            texture.ReleaseMemory();
        }
        EngineObject.Destroy(target);
        return null;
    }
}
