using Vuro.ContentBuilder;

if (args is not [var source, var target])
{
    Console.Error.WriteLine("usage: ContentBuilder <content folder> <target folder>");
    return 2;
}

var build = new ContentBuild(source, target, [new VectorStep(), new TemplateStep(), new PictureStep(), new CopyStep()]);
foreach (var error in build.Run()) Console.Error.WriteLine(error);
return build.Failed ? 1 : 0;
