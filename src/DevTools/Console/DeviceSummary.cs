using System.Runtime.InteropServices;

namespace Vuro.ToolKit.DebugConsole;

/// <summary>Begins every text that the console shares: which program this is, and where it runs.</summary>
public static class DeviceSummary
{
    public static string Text => $"""
        {AppDomain.CurrentDomain.FriendlyName} {Host.Version}
        {RuntimeInformation.OSDescription}, {RuntimeInformation.ProcessArchitecture}, {Environment.ProcessorCount} cores, {RuntimeInformation.FrameworkDescription}
        Reported as {Host.Device.Platform}, {Host.Device.Culture.Name}, {Screen.Width}x{Screen.Height} at {Screen.Dpi} dpi
        """;

    /// <summary>The summary and, below it, what is shared.</summary>
    public static string Above(IEnumerable<string> lines) => $"{Text}\n------------\n\n{string.Concat(lines.Select(static l => l + "\n"))}";
}
