/*
 * Runs the content builder from the command line. Given "libraries" and a folder, it notes check
 * sums of the native libraries there and ends. Given four paths, it runs one build for the content
 * and one for its "apps" folder, and writes their errors to the error stream. It returns 0 for
 * success, 1 for a failed build and 2 for wrong arguments.
 */
using System.Reflection.PortableExecutable;
using Game;
using Vuro.ContentBuilder;
using Vuro.ContentBuilder.Checks;

if (args is ["libraries", var folder])
{
    var sums = new CheckSums(folder);
    var libraries = new DirectoryInfo(folder).GetFiles().Where(IsNative).ToList();
    foreach (var library in libraries) sums.Note(library.Name, File.ReadAllBytes(library.FullName));
    sums.Write(libraries.Select(l => l.Name));
    return 0;
}
if (args is not [var source, var target, var store, var code])
{
    Console.Error.WriteLine("""
        usage: ContentBuilder <content folder> <target folder> <folder for the store of other apps> <folder of the code>
               ContentBuilder libraries <folder of the finished program>
        """);
    return 2;
}

// Written beside the builder by its own build: names the code that decides about the results.
var version = File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "recipe"));
// Shared by the checks that look at the code, and the source of the first build's stamp.
var program = new ProgramText(Path.GetFullPath(code));
ContentBuild[] builds =
[
    new(source, target, version, [new VectorStep(), new TemplateStep(), new PictureStep(), new IconStep(), new CopyStep()],
        new AnimalCheck(program), new FigureCheck(), new LessonCheck(program), new RecordCheck(program), new ClipCheck(program), new ControllerCheck(), new TextCheck(), new SettingsCheck(), new SoundCheck(), new VoiceCheck(),
        new ToolCheck(DrawingTool.All, program), new ReferenceCheck(), new MaterialCheck(), new CodeCheck(program)) { Code = program.Stamp },
    new(Path.Combine(source, "apps"), store, version, [new BundleStep(), new DocumentStep()]),
];
foreach (var error in builds.SelectMany(b => b.Run())) Console.Error.WriteLine(error);
// Asked only after the loop above has run both builds; errors in the first do not keep the second
// from running.
return builds.Any(b => b.Failed) ? 1 : 0;

// Those of .NET are loaded before the game could look at them.
static bool IsNative(FileInfo file)
{
    // The extension settles it for other systems, but a .dll can be either kind: only one made for
    // .NET has metadata.
    if (file.Extension != ".dll") return file.Extension is ".so" or ".dylib";
    using var content = new PEReader(file.OpenRead());
    return !content.HasMetadata;
}
