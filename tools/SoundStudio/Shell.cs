/*
 * Feeds bytes to a child process and turns its failure into an exception.
 */
using System.Diagnostics;

namespace Vuro.SoundStudio;

internal static class Shell
{
    /// <summary>Runs a program and fails with what it says if it does.</summary>
    public static void Run(string program, byte[] input, params string[] arguments)
    {
        using var process = Process.Start(new ProcessStartInfo(program, arguments) { RedirectStandardInput = true, RedirectStandardOutput = true, RedirectStandardError = true })!;
        // Both reads start before the input is written, because a full output pipe would block the
        // program.
        var (said, complained) = (process.StandardOutput.ReadToEndAsync(), process.StandardError.ReadToEndAsync());
        process.StandardInput.BaseStream.Write(input);
        // Signals end of input, which a program reading to the end waits for.
        process.StandardInput.Close();
        process.WaitForExit();
        // Exit code zero still fails if standard output contains "Error in".
        if (process.ExitCode != 0 || said.Result.Contains("Error in")) throw new InvalidOperationException($"{program} failed: {said.Result}{complained.Result}");
    }
}
