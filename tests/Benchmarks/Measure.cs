using System.Diagnostics;

namespace Vuro.Benchmarks;

internal static class Measure
{
    /// <summary>Runs the step many times, after some to warm up, and prints its times in milliseconds and the rest per step.</summary>
    /// <param name="gap">At least this many milliseconds from one step to the next, as in the game.</param>
    public static void Print(string name, Action<int> step, int count = 200, double gap = 0)
    {
        for (var i = 0; i < 30; i++) step(i);
        var times = new double[count];
        var bytes = GC.GetAllocatedBytesForCurrentThread();
        var processor = Process.GetCurrentProcess().TotalProcessorTime;
        var start = Stopwatch.GetTimestamp();
        for (var i = 0; i < count; i++)
        {
            var begin = Stopwatch.GetTimestamp();
            step(i + 30);
            times[i] = Stopwatch.GetElapsedTime(begin).TotalMilliseconds;
            while (Stopwatch.GetElapsedTime(start).TotalMilliseconds is var now && now < gap * (i + 1)) Thread.Sleep((int)Math.Max(0, gap * (i + 1) - now));
        }
        bytes = GC.GetAllocatedBytesForCurrentThread() - bytes;
        var cores = (Process.GetCurrentProcess().TotalProcessorTime - processor) / Stopwatch.GetElapsedTime(start);
        Array.Sort(times);
        Console.WriteLine($"{name,-34} {times[count / 2],6:0.00} ms {times[count * 95 / 100],6:0.00} ms {cores,6:0.00} {bytes / count,8} B");
    }
}
