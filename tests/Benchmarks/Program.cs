using Vuro.Benchmarks;

// Measures what the hot paths cost on this machine and reports it; nothing here can fail.
// With the argument "window" it draws into a real window, else off screen.
var isReal = args.Contains("window");
var window = GameWindow.Open("benchmark", (1280, 720), isReal ? null : "offscreen");
window.JoinGameLoop();
Console.WriteLine($"{Graphics.DeviceName}, {Screen.Width} x {Screen.Height}, {(isReal ? "window" : "off screen")}");
Console.WriteLine($"{"",-34} {"median",9} {"95 %",9} {"cores",6} {"allocated",10}");

DrawingBenchmarks.Run();
TemplateBenchmarks.Run();
DistanceBenchmarks.Run();
StrokeBenchmarks.Run();
PaintingBenchmarks.Run();
ScenarioBenchmarks.Run();
AudioBenchmarks.Run();
