using Vuro.ContentBuilder;
using Vuro.ContentBuilder.Checks;

if (args is not [var source, var target, var version])
{
    Console.Error.WriteLine("usage: ContentBuilder <content folder> <target folder> <version of the builder>");
    return 2;
}

var build = new ContentBuild(source, target, version, [new VectorStep(), new TemplateStep(), new PictureStep(), new IconStep(), new CopyStep()],
    new AnimalCheck(), new SettingsCheck());
foreach (var error in build.Run()) Console.Error.WriteLine(error);
return build.Failed ? 1 : 0;
