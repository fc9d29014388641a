/*
 * Gives a test its own temporary folder, divided into code, source and target. The constructor
 * writes one program file and points Code at its root, derived tests fill source through Write,
 * and a build turns source into target. AssertMistake runs such a build and compares its whole
 * list of mistakes with the expected one.
 */
using Vuro.ContentBuilder.Checks;

namespace Vuro.ContentBuilder.Tests;

/// <summary>A content folder of its own, and code that knows some commands, events and drawings.</summary>
public abstract class ContentTest : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("content-").FullName;

    protected ContentTest()
    {
        Code = new ProgramText(Path.Combine(folder, "code"));
        WriteTo(CodeFile, """
            public sealed record Row(string Term, string Drawing, Action Act)
            {
                public static readonly Row[] All =
                [
                    new("zuna/STAR", "star", Act<Star, Sky>),
                ];
            }
            private const string FocusUsage = "time=# size=# ◆";
            [Stage("focuson", Usage = FocusUsage + " nosafe")] [Stage("paint", Usage = "◆", Targets = typeof(PaintableObject))]
            [Stage("endpaint", Usage = "[ID#] reset")] [Stage("trigger", Usage = "NAME async ◆")]
            public void Hear(AnimationEvent call) => Say(call);
            """);
    }

    /// <summary>
    /// xUnit makes a new instance for each test case and disposes it afterwards, so no case sees
    /// the files of another.
    /// </summary>
    public void Dispose() => Directory.Delete(folder, recursive: true);

    protected ProgramText Code { get; }

    protected string CodeFile => Path.Combine(folder, "code/Game/Row.cs");

    protected string Source(string path) => Path.Combine(folder, "source", path);
    protected string Target(string path) => Path.Combine(folder, "target", path);
    protected string Read(string path) => File.ReadAllText(Target(path));

    protected void Write(string path, string text) => WriteTo(Source(path), text);

    protected void AssertMistake(ContentCheck check, string file, string mistake) => AssertMistake([check], file, mistake);

    protected void AssertMistake(ContentCheck[] checks, string file, string mistake)
    {
        // Some lie in a file of the program.
        string[] expected = mistake == "" ? [] : [mistake.Split(" : ")[0].EndsWith(".cs") ? mistake : Source(file) + mistake];
        // Another run must find it again, though nothing has changed.
        for (var run = 0; run < 2; run++) Assert.Equal(expected, new ContentBuild(Source(""), Target(""), "1", [], checks).Run());
    }

    private static void WriteTo(string path, string text)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
    }
}
