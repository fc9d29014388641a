using System.Diagnostics.CodeAnalysis;
using Vuro.Engine;

namespace Vuro.ToolKit.Core.Engine.Extensions;

/// <summary>The test and the end of every engine object.</summary>
public static class EngineExtensions
{
    /// <summary>True for a reference that is set and whose object was not destroyed.</summary>
    public static bool IsAlive([NotNullWhen(true)] this EngineObject? target) => target is { IsAlive: true };

    public static bool IsNotAlive([NotNullWhen(false)] this EngineObject? target) => !target.IsAlive();

    /// <summary>Releases what the program made itself, and returns null for the field that held it; harmless for a dead object.</summary>
    public static T? Dispose<T>(this T? target, bool destroyAssets = false) where T : EngineObject
    {
        EngineObject.Destroy(target);
        return null;
    }
}
