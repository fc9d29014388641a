using Vuro.Benchmarks;

// Measures what the hot paths cost on this machine and reports it; nothing here can fail.
// With the argument "window" it draws into a real window, else off screen; the names below choose what is measured.
var isReal = args.Contains("window");
var window = GameWindow.Open("benchmark", (1280, 720), isReal ? null : "offscreen");
Console.WriteLine($"{Graphics.DeviceName}, {Screen.Width} x {Screen.Height}, {(isReal ? "window" : "off screen")}");
Console.WriteLine($"{"",-34} {"median",9} {"95 %",9} {"cores",6} {"allocated",10}");

(string Name, Action Run)[] all =
[
    ("drawing", DrawingBenchmarks.Run), ("template", TemplateBenchmarks.Run), ("distance", DistanceBenchmarks.Run),
    ("stroke", StrokeBenchmarks.Run), ("contour", ContourBenchmarks.Run), ("painting", PaintingBenchmarks.Run),
    ("scenario", ScenarioBenchmarks.Run), ("audio", AudioBenchmarks.Run),
];
var wanted = all.Where(b => args.Contains(b.Name)).ToArray();
foreach (var (_, run) in wanted.Length > 0 ? wanted : all)
{
    // Some leave the loop as it was before the first frame, without anybody who draws.
    GameLoop.Reset();
    window.JoinGameLoop();
    run();
}
