using System.Diagnostics;
using Vuro.ToolKit.Singletons;

namespace Vuro.ToolKit.Legacy;

/// <summary>The old toolkit's log, which is silent: the compiler leaves its calls out.</summary>
public sealed class Debug : GlobalSingletonBehaviour<Debug>
{
    private const string Never = "LEGACY_LOG";

    public Label? TextUI;

    [Conditional(Never)]
    public static void Log(params object?[] message) { }

    [Conditional(Never)]
    public static void LogError(params object?[] message) { }
}
