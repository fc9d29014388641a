using Game;
using Vuro.ContentBuilder;
using Vuro.ContentBuilder.Apps;
using Vuro.ContentBuilder.Checks;

if (args is not [var source, var target, var store])
{
    Console.Error.WriteLine("usage: ContentBuilder <content folder> <target folder> <folder for the store of other apps>");
    return 2;
}

// Written beside the builder by its own build: names the code that decides about the results.
var version = File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "recipe"));
ContentBuild[] builds =
[
    new(source, target, version, [new VectorStep(), new TemplateStep(), new PictureStep(), new IconStep(), new CopyStep()],
        new AnimalCheck(), new LessonCheck(), new RecordCheck(), new ClipCheck(), new TextCheck(), new SettingsCheck(), new SoundCheck(),
        new ToolCheck(DrawingTool.All), new ReferenceCheck()),
    new(Path.Combine(source, "apps"), store, version, [new BundleStep(), new DocumentStep()]),
];
foreach (var error in builds.SelectMany(b => b.Run())) Console.Error.WriteLine(error);
return builds.Any(b => b.Failed) ? 1 : 0;
