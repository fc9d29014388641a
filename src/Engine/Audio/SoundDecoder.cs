using System.Collections.Concurrent;

namespace Vuro.Engine;

/// <summary>The thread that decodes sound files for those that play on the device, so that neither it nor the main thread waits.</summary>
internal static class SoundDecoder
{
    private static readonly ConcurrentQueue<AudioClip> Clips = new();
    private static readonly AutoResetEvent Work = new(false);
    private static readonly Lock Gate = new();
    private static ClipStream[] streams = [];
    private static Thread? thread;

    public static void Decode(AudioClip clip)
    {
        Clips.Enqueue(clip);
        Begin();
    }

    /// <summary>Keeps a stream filled until it is over.</summary>
    public static void Add(ClipStream stream)
    {
        lock (Gate) streams = [.. streams, stream];
        Begin();
    }

    private static void Begin()
    {
        lock (Gate)
        {
            if (thread == null)
            {
                thread = new Thread(Run) { IsBackground = true, Name = "Sound decoder" };
                thread.Start();
            }
        }
        Work.Set();
    }

    private static void Run()
    {
        while (true)
        {
            while (Clips.TryDequeue(out var clip))
            {
                clip.DecodeWhole();
                SoundMix.Started.Set();
            }
            var open = streams;
            foreach (var stream in open)
                if (stream.IsOver) Close(stream);
                else stream.Fill();
            // The streams hold a second of sound.
            Work.WaitOne(open.Length > 0 ? 150 : Timeout.Infinite);
        }
    }

    private static void Close(ClipStream stream)
    {
        lock (Gate) streams = [.. streams.Where(s => s != stream)];
        stream.Dispose();
    }
}
