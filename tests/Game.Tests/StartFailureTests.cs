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
        var start = new ProcessStartInfo("dotnet", [Path.Combine(AppContext.BaseDirectory, "zuna.dll"), .. arguments.Split(' ', StringSplitOptions.RemoveEmptyEntries)])
        {
            RedirectStandardError = true,
            Environment = { ["XDG_DATA_HOME"] = folder.Path },
        };
        foreach (var variable in environment) start.Environment[variable.Split('=')[0]] = variable.Split('=')[1];
        using var program = Process.Start(start)!;
        var said = program.StandardError.ReadToEnd();
        program.WaitForExit();
        // A debug build also logs what its services do meanwhile.
        Assert.Contains(reason, Assert.Single(said.Split('\n', StringSplitOptions.RemoveEmptyEntries), static line => !line.StartsWith("warning: ") && !line.StartsWith("Configuration-ToolKit: ")));
        Assert.Equal(1, program.ExitCode);
    }
}
