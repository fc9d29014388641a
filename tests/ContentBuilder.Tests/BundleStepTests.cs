using Vuro.Engine.Tests;

namespace Vuro.ContentBuilder.Tests;

public sealed class BundleStepTests : DrawingTest
{
    public BundleStepTests() : base(640, 320)
    {
        var camera = new SceneObject("camera").AddComponent<Camera>();
        camera.Transform.Position = new(0, 0, -1000);
        camera.Far = 3000;
        camera.Background = Color.White;
        camera.OrthographicSize = 560;
    }

    [Fact]
    public void A_banner_as_it_comes_out_of_the_store()
    {
        var store = Path.Combine(ContentFolder.Path, "../store/app-communication/release/bugs");
        var bundle = AssetBundle.FromFile(Path.Combine(store, "google-prefab-bugs-banner-1-1-de.bundle3d"))!;
        SceneObject? template = null;
        bundle.LoadObject("bugs", t => template = t);
        FramesUntil(() => template != null);
        template!.Copy();
        Frames(1);
        AssertLooksLike("banner");
        Assert.Empty(Logged);
    }

    [Theory]
    [InlineData("bugs/ico-1-1/bugs.object.json", """{ "text": "open" }""", "")]
    [InlineData("bugs/ico-1-1/bugs.object.json", """{ "objects": [ { "text": "close" } ] }""", "texts.json has no \"close\" for the language de.")]
    [InlineData("bugs.object.json", "{ }", "It belongs into a folder of an app, such as \"bugs/ico-1-1\".")]
    public void A_bundle_for_each_language(string path, string json, string mistake)
    {
        var texts = new SourceFile("texts.json", """{ "de": { "open": "Öffnen" }, "zhTW": { "open": "開啟", "close": "" } }"""u8.ToArray());
        var source = new SourceFile(path, Encoding.UTF8.GetBytes(json)) { Ingredients = [texts] };
        if (mistake != "")
        {
            Assert.Equal(mistake, Assert.Throws<ContentException>(() => new BundleStep().Build(source).ToList()).Message);
            return;
        }
        var files = new BundleStep().Build(source).ToList();
        Assert.Equal(["de", "zhtw"], files.Select(f => f.Path["app-communication/release/bugs/google-prefab-bugs-ico-1-1-".Length..^".bundle3d".Length]));
        Assert.Equal(files[0].Bytes, new BundleStep().Build(source).First().Bytes);
        File.WriteAllBytes(Path.Combine(DataFolder.Path, "it"), files[0].Bytes);
        Assert.Equal("Öffnen", AssetBundle.FromFile(Path.Combine(DataFolder.Path, "it"))!.Load<SceneObject>("bugs")!.GetComponent<Label>()!.Text);
    }
}
