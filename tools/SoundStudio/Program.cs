using Vuro.SoundStudio;

// dotnet run --project tools/SoundStudio [names]
// Renders the scores and effects again, all or those named, and tells how long and how loud each has become.
var resources = Path.Combine(FindRoot(), "content", "Resources");
var scores = Directory.EnumerateFiles(resources, "*.abc", SearchOption.AllDirectories).Select(Score.Read);
var all = scores.Select(s => (s.Path, s.Target, Make: (Func<Wave>)s.Render))
    .Concat(Effects.All.Select(e => (Path: Path.Combine(resources, e.Path), e.Target, e.Make)))
    .Where(s => args.Length == 0 || args.Contains(Path.GetFileNameWithoutExtension(s.Path)))
    .OrderBy(s => s.Path, StringComparer.Ordinal);

Console.WriteLine($"{"",-28} {"seconds",8} {"loudness",9} {"peak",6} {"edges",12}");
foreach (var (path, target, make) in all)
{
    var wave = make().WithLoudness(target);
    OggFile.Write(wave, Path.ChangeExtension(path, ".ogg"));
    Console.WriteLine($"{Path.GetFileNameWithoutExtension(path),-28} {wave.Seconds,8:0.00} {Loudness.Of(wave),9:0.0} {wave.Peak,6:0.00} {wave.EdgeSize,12:0.0000}");
}

static string FindRoot()
{
    var folder = AppContext.BaseDirectory;
    while (!File.Exists(Path.Combine(folder, "Game.slnx"))) folder = Path.GetDirectoryName(folder) ?? throw new DirectoryNotFoundException("Run it from within the project.");
    return folder;
}
