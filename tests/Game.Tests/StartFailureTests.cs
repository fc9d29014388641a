using System.Diagnostics;

namespace Game.Tests;

/// <summary>What the real program says on a machine that it cannot run on.</summary>
public class StartFailureTests
{
    [Theory]
    [InlineData("no desktop", "", "SDL_VIDEO_DRIVER=x11", "DISPLAY=:none")]
    [InlineData("OpenGL 3.3", "--offscreen", "MESA_GL_VERSION_OVERRIDE=2.1")]
    [InlineData("/dev/null", "--offscreen", "XDG_DATA_HOME=/dev/null")]
    public void One_sentence_tells_why_the_game_cannot_start(string reason, string arguments, params string[] environment)
    {
        using var folder = new TemporaryFolder();
        string[] all = [$"XDG_DATA_HOME={folder.Path}", .. environment];
        Assert.Contains(reason, Start("env", [.. all, "dotnet", Game, .. arguments.Split(' ', StringSplitOptions.RemoveEmptyEntries)]));
    }

    [Fact]
    public void A_full_disk_is_told_before_anything_is_painted()
    {
        using var folder = new TemporaryFolder();
        const string onSmallDisk = """
            mount -t tmpfs -o size=1m none "$0" 2>/dev/null || { echo unshare: no disk >&2; exit 1; }
            exec dotnet "$1" --offscreen --data "$0"
            """;
        var said = Start("unshare", ["--map-root-user", "--mount", "sh", "-c", onSmallDisk, folder.Path, Game]);
        Assert.SkipWhen(said.StartsWith("unshare: "), "Here only the administrator can make a small disk.");
        Assert.Contains("The paintings cannot be kept", said);
    }

    private static string Game => Path.Combine(AppContext.BaseDirectory, "zuna.dll");

    /// <returns>The one line that is said.</returns>
    private static string Start(string program, string[] arguments)
    {
        using var started = Process.Start(new ProcessStartInfo(program, arguments) { RedirectStandardError = true })!;
        var said = started.StandardError.ReadToEnd();
        started.WaitForExit();
        Assert.Equal(1, started.ExitCode);
        // A debug build also logs what its services do meanwhile.
        return Assert.Single(said.Split('\n', StringSplitOptions.RemoveEmptyEntries), static line => !line.StartsWith("warning: ") && !line.StartsWith("Configuration-ToolKit: "));
    }
}
