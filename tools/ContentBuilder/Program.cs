using Game;
using Vuro.ContentBuilder;
using Vuro.ContentBuilder.Apps;
using Vuro.ContentBuilder.Checks;

if (args is not [var source, var target, var store, var version])
{
    Console.Error.WriteLine("usage: ContentBuilder <content folder> <target folder> <folder for the store of other apps> <version of the builder>");
    return 2;
}

ContentBuild[] builds =
[
    new(source, target, version, [new VectorStep(), new TemplateStep(), new PictureStep(), new IconStep(), new CopyStep()],
        new AnimalCheck(), new LessonCheck(), new RecordCheck(), new ClipCheck(), new TextCheck(), new SettingsCheck(), new SoundCheck(),
        new ToolCheck(DrawingTool.All), new ReferenceCheck()),
    new(Path.Combine(source, "apps"), store, version, [new BundleStep(), new DocumentStep()]),
];
foreach (var error in builds.SelectMany(b => b.Run())) Console.Error.WriteLine(error);
return builds.Any(b => b.Failed) ? 1 : 0;
