using Vuro.Engine;
using Vuro.Scenes;
using Vuro.ToolKit.Painting;

namespace Game;

internal static class Program
{
    private static int Main(string[] words)
    {
        StartArguments arguments;
        try
        {
            arguments = StartArguments.Parse(words);
        }
        catch (ArgumentException e)
        {
            Console.Error.WriteLine(e.Message);
            return 2;
        }
        if (arguments.WantsHelp)
        {
            Console.WriteLine(StartArguments.Help);
            return 0;
        }

        MainThread.Claim();
        Describe(arguments);
        // Loads the libraries behind the services while the window opens.
        Task.Run(ToolKitInstaller.WarmUp);
        // The white page is there before anything else is made.
        var window = GameWindow.Open("Zuna", arguments.Size, arguments.IsOffscreen ? "offscreen" : null);
        var (left, bottom, right, top) = arguments.SafeArea;
        Screen.SafeArea = Rect.FromMinMax(left, bottom, Screen.Width - right, Screen.Height - top);
        AudioDevice.Open(isSilent: arguments.IsOffscreen);

        ToolKitInstaller.Start(arguments.HasAdverts);
        // What the child was painting when the last run ended is not lost.
        UserSketch.RecoverTemporarySaves();
        GameScenes.Define();
        if (arguments.Draw is { } subject) Scenes.Define(0, "Draw", () => DrawTestScene.Build(subject));
        if (arguments.Play is { } chosen) Scenes.Define(0, "Play", () => PlayTestScene.Build(chosen));
        Scenes.Load(0);
        if (arguments.Frames is { } frames) QuitAfter(frames);
        window.Run();
        AudioDevice.Close();
        return arguments.Frames != null && EngineLog.ErrorCount > 0 ? 1 : 0;
    }

    /// <summary>Tells the engine where and on what it runs.</summary>
    private static void Describe(StartArguments arguments)
    {
        DataFolder.Path = arguments.Data ?? Path.Combine(
            Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create), "zuna");
        Host.Device = new Device
        {
            Platform = arguments.Platform,
            DotsPerInch = arguments.Dpi,
            IsHandheld = arguments.IsHandheld,
            IsTelevision = arguments.IsTelevision,
            Culture = arguments.Language ?? Host.Device.Culture,
        };
        if (arguments.IsDebug) Host.IsDebugBuild = true;
        if (!Host.IsDebugBuild) EngineLog.Handler = WriteErrors;
        if (arguments.IsOffline) Host.ReportedReachability = false;
    }

    private static void WriteErrors(EngineLogEntry entry)
    {
        if (entry.Level >= EngineLogLevel.Error) EngineLog.WriteToTerminal(entry);
    }

    private static void QuitAfter(int frames) =>
        GameLoop.PollInput += () =>
        {
            if (Time.Frame >= frames) GameWindow.Current!.Close();
        };
}
