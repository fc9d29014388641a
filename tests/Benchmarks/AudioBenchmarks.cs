/*
 * Measures what a frame of 1/60 s costs while 32 looping voices of noise are mixed into a
 * recording, then turns the recording off and resets the scenes.
 */
namespace Vuro.Benchmarks;

internal static class AudioBenchmarks
{
    public static void Run()
    {
        var clip = new AudioClip("noise", [.. Enumerable.Range(0, SoundMix.Rate).Select(_ => Random.Shared.NextSingle() - 0.5f)]);
        for (var i = 0; i < 32; i++)
        {
            // Odd voices play off pitch, from 0.81 to 1.11; even ones at 1.
            var source = new SceneObject("voice").AddComponent<AudioSource>();
            (source.Clip, source.Loop, source.Pitch, source.Volume) = (clip, true, i % 2 == 0 ? 1 : 0.8f + i / 100f, 0.05f);
            source.Play();
        }
        var recording = SoundMix.Recording = new List<float>(SoundMix.Rate);
        Measure.Print("32 voices, 1/60 s of sound", _ =>
        {
            recording.Clear();
            GameLoop.Frame(1 / 60f);
        }, count: 2000);
        SoundMix.Recording = null;
        Scenes.Reset();
    }
}
