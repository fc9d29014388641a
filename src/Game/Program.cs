using Vuro.Installers;
using Vuro.ToolKit.AppConfiguration;

namespace Game;

/// <summary>Starts the game.</summary>
public static class Program
{
    /// <summary>For another start of the game that neither answers nor ends.</summary>
    private static readonly TimeSpan MostPatience = TimeSpan.FromSeconds(10);

    private static readonly HashSet<string> Told = [];

    private static int Main(string[] words) => Start(words);

    /// <param name="bindServices">Binds the services of a larger program around the game, in front of the game's own.</param>
    /// <param name="defineScenes">Adds its scenes and all else that lies around them; scene 0 is the first to be shown.</param>
    /// <returns>The exit code.</returns>
    public static int Start(IReadOnlyList<string> words, Action<ServiceContainer>? bindServices = null, Action? defineScenes = null)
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

        try
        {
            return Run(arguments, bindServices, defineScenes);
        }
        catch (StartFailure e)
        {
            Console.Error.WriteLine(e.Message);
            // Started by its icon, the game has no terminal there.
            if (OperatingSystem.IsWindows() && !arguments.IsOffscreen) GameWindow.ShowMessage("Zuna", e.Message);
        }
        catch (Exception e)
        {
            EngineLog.Exception(e);
        }
        return 1;
    }

    private static int Run(StartArguments arguments, Action<ServiceContainer>? bindServices, Action? defineScenes)
    {
        var claim = Task.Run(() =>
        {
            Describe(arguments);
            return ClaimDataFolder();
        });
        var check = Task.Run(CheckContent);
        // The window takes as long as all that can do without it.
        var services = Task.Run(async () =>
        {
            ToolKitInstaller.WarmUp();
            if (await claim != null) await StartServices(arguments, bindServices, check);
        });
        GameWindow.ReachDisplay(arguments.IsOffscreen ? "offscreen" : null);
        using var start = claim.GetAwaiter().GetResult();
        if (start == null) return 0;
        // The white page is there before anything else is made.
        var window = GameWindow.Open("", arguments.Size, isFullScreen: arguments.IsFullScreen);
        var (left, bottom, right, top) = arguments.SafeArea;
        Screen.SafeArea = Rect.FromMinMax(left, bottom, Screen.Width - right, Screen.Height - top);
        AudioDevice.Open(isSilent: arguments.IsOffscreen);
        // Other first scenes draw while they are built, which only this thread can.
        var beginsWithLogo = arguments is { Draw: null, Play: null } && defineScenes == null;
        var begun = beginsWithLogo ? BeginLogo(services) : services;
        window.SetIcon(Path.Combine(ContentFolder.Path, "Resources/Art/interface/window-icon.png"));
        window.ShowPage();
        begun.GetAwaiter().GetResult();
        MainThread.Claim();

        window.Title = AppSettings.instance.appInfo.ProductName;
        if (arguments.Draw is { } subject) Scenes.Define(0, "Draw", () => DrawTestScene.Build(subject));
        if (arguments.Play is { } chosen) Scenes.Define(0, "Play", () => PlayTestScene.Build(chosen));
        defineScenes?.Invoke();
        if (!beginsWithLogo) Scenes.Load(0);
        // ./play looks at the program's files when this is still there at the next start.
        Task.Run(static () => File.Delete(Path.Combine(AppContext.BaseDirectory, "starting")));
        if (arguments.Frames is { } frames) QuitAfter(frames);
        try
        {
            window.Run();
        }
        finally
        {
            UserSketch.PromoteTemporarySaves();
            AudioDevice.Close();
        }
        return arguments.Frames != null && EngineLog.ErrorCount > 0 ? 1 : 0;
    }

    /// <summary>Everything that needs no window, and is done beside it.</summary>
    /// <param name="check">What it finds explains whatever else fails, and no painting is touched before it has ended.</param>
    private static async Task StartServices(StartArguments arguments, Action<ServiceContainer>? bindServices, Task check)
    {
        try
        {
            ToolKitInstaller.Start(arguments.HasAdverts, bindServices);
        }
        finally
        {
            await check;
        }
        // What services leave for a frame need not wait for one with a picture.
        GameLoop.Frame(0);
        // The toolkit's log has taken the place of the terminal.
        if (!Host.IsDebugBuild) EngineLog.Handler = WriteErrors + EngineLog.Handler;
        // What the child was painting when the last run was cut off is not lost.
        UserSketch.Store.KeepLesson();
        GameScenes.Define();
    }

    /// <summary>Has the logo built by a first frame and started by a second one, while the window gets ready to draw it.</summary>
    private static Task BeginLogo(Task services) => Task.Run(async () =>
    {
        await services;
        Scenes.Load(0);
        GameLoop.Frame(0);
        GameLoop.Frame(0);
    });

    /// <summary>Tells the engine where and on what it runs.</summary>
    private static void Describe(StartArguments arguments)
    {
        DataFolder.Path = arguments.Data ?? Path.Combine(DataFolder.OfAllPrograms, "zuna");
        if (arguments.Data == null) DataFolder.Shared = Path.Combine(DataFolder.OfAllPrograms, "vuro");
        Host.Device = new Device
        {
            Platform = arguments.Platform,
            DotsPerInch = arguments.Dpi,
            IsHandheld = arguments.IsHandheld,
            IsTelevision = arguments.IsTelevision,
        };
        if (arguments.Language is { } language) Host.Device = Host.Device with { Culture = language };
        if (arguments.IsDebug) Host.IsDebugBuild = true;
        if (!Host.IsDebugBuild) EngineLog.Handler = WriteErrors;
        if (arguments.IsOffline) Host.ReportedReachability = false;
    }

    /// <returns>None when another start of the game has the folder and has come forward.</returns>
    private static OnlyStart? ClaimDataFolder()
    {
        string folder;
        try
        {
            folder = DataFolder.Path;
            File.Create(Path.Combine(folder, ".writable"), 1, FileOptions.DeleteOnClose).Dispose();
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            throw new StartFailure($"The paintings cannot be kept; please choose another folder with --data ({e.Message}).");
        }
        return OnlyStart.Claim(folder, MostPatience, static () => GameWindow.Current?.ComeForward());
    }

    /// <summary>Damaged pictures or sounds are noticed here, and not by a child in the middle of the game.</summary>
    private static void CheckContent()
    {
        if (new ContentSums(ContentFolder.Path).FindDamage() is not { } file) return;
        // Without this file ./play builds the game anew.
        Guard.Run(static () => File.Delete(Path.Combine(AppContext.BaseDirectory, "made-from")));
        throw new StartFailure($"The game's file {file} is damaged; start again, and the game is built anew.");
    }

    /// <summary>One sentence for each problem, and each only once; the crash reports in the data folder tell everything.</summary>
    private static void WriteErrors(EngineLogEntry entry)
    {
        if (entry.Level < EngineLogLevel.Error) return;
        var sentence = (entry.Exception?.Message ?? entry.Text).Split('\n')[0];
        lock (Told)
            if (Told.Add(sentence)) EngineLog.WriteToTerminal(entry with { Text = sentence });
    }

    private static void QuitAfter(int frames) =>
        GameLoop.PollInput += () =>
        {
            if (Time.Frame >= frames) GameWindow.Current!.Close();
        };
}
