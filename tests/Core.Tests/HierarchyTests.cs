namespace Vuro.ToolKit.Core.Tests;

public class HierarchyTests : EngineTest
{
    private readonly Transform root, a, a2, b;

    public HierarchyTests()
    {
        root = new SceneObject("Root").Transform;
        a = new SceneObject("A", root).Transform;
        _ = new SceneObject("A1", a);
        a2 = new SceneObject("A2", a).Transform;
        b = new SceneObject("B", root).Transform;
        _ = new SceneObject("B1", b);
    }

    private sealed class Part : Behaviour;

    [Theory]
    [InlineData(true, "Root A A1 A2 B B1")]
    [InlineData(false, "Root A B A1 A2 B1")]
    public void A_walk_goes_by_branch_or_by_level(bool depthFirst, string order)
    {
        var names = new List<string>();
        root.WalkHierarchy(t => { names.Add(t.Object.Name); }, depthFirst);
        Assert.Equal(order, string.Join(' ', names));
        Assert.Equal(b, root.WalkHierarchy(t => t.Object.Name[0] == 'B', depthFirst));
    }

    [Fact]
    public void Searches_find_names_parts_and_paths()
    {
        Assert.Equal(a2, root.FindRecursive("A2"));
        Assert.Null(root.FindRecursive("Root", includeSelf: false));
        Assert.Equal(a2, root.FindPartial("A/A2"));
        Assert.Equal(a, root.FindPartial("A"));
        Assert.Null(root.FindPartial("Root"));
        Assert.Equal(a2.Object, root.Object.FindChild("A2"));
        Assert.Equal(("A/A2", null, "", "Root/A/A2"),
            (a2.GetHierarchyPath(root), a2.GetHierarchyPath(b), root.GetHierarchyPath(root), a2.Object.GetFullName()));
    }

    [Fact]
    public void A_layer_is_set_on_all_or_not_at_all()
    {
        Layers.Define(12, "ParentalGate");
        a.RecursiveSetLayer("ParentalGate");
        a.RecursiveSetLayer(32);
        a.RecursiveSetLayer("nowhere");
        Assert.Equal((0, 12, 12), (root.Object.Layer, a.Object.Layer, a2.Object.Layer));
        Assert.Equal(["RecursiveSetLayer(): layer 32 is out of the valid range [0..31]", "RecursiveSetLayer(): layer \"nowhere\" does not exist"],
            Logged.Select(l => l.Text));
    }

    [Fact]
    public void A_search_prefers_what_is_on()
    {
        Assert.Null(SceneObjects.Any<Part>());
        var off = a.EnsureComponent<Part>();
        Assert.Same(off, a.EnsureComponent<Part>());
        a.Object.SetActive(false);
        Assert.Same(off, SceneObjects.Any<Part>());
        Assert.Null(SceneObjects.Any<Part>(includeInactive: false));

        var disabled = b.EnsureComponent<Part>();
        b.Object.EnableAllComponents(false);
        Assert.Same(disabled, SceneObjects.Any<Part>());
        Assert.Same(off, SceneObjects.Any<Part>(checkOnlySceneObjects: false));
        var on = root.EnsureComponent<Part>();
        Assert.Same(on, SceneObjects.Any<Part>(checkOnlySceneObjects: false));
        Assert.Null(on.Dispose());
        Assert.Same(off, SceneObjects.Any<Part>(checkOnlySceneObjects: false));
        Assert.Equal(2, SceneObjects.All<Part>().Count());
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void What_shows_and_what_does_are_switched_apart(bool behaviours)
    {
        Component[] shows = [a.Object.AddComponent<MeshRenderer>(), a.Object.AddComponent<BoxCollider>(), a.Object.AddComponent<TouchBarrier>(), a.Object.AddComponent<Particles>()];
        Component[] does = [a.EnsureComponent<Part>(), a.Object.AddComponent<Animator>(), a.Object.AddComponent<ClipAnimation>(), a.Object.AddComponent<Camera>()];
        root.Object.EnableAllComponents(false, recursive: true, nonBehaviors: !behaviours, behaviors: behaviours);
        Assert.All(shows, component => Assert.Equal(behaviours, component.IsEnabled()));
        Assert.All(does, component => Assert.Equal(!behaviours, component.IsEnabled()));
        // What flies already flies on.
        Assert.True(a.GetComponent<Particles>()!.Enabled);
    }

    [Fact]
    public void Loaded_assets_are_found_too()
    {
        var clip = Resources.Load<AudioClip>("UI/Sounds/SingleClick");
        Assert.Contains(clip, SceneObjects.All<AudioClip>());
        Assert.Same(clip, SceneObjects.Any<AudioClip>());
        Assert.Empty(SceneObjects.All<AudioClip>(includeInactive: false));
    }

    [Fact]
    public void A_disposed_texture_goes_back_or_away()
    {
        var temporary = RenderTexture.GetTemporary(new RenderTextureDescriptor(8, 8));
        var own = new RenderTexture(8, 8);
        RenderTexture.Active = own;
        Assert.Equal((null, null), (temporary.Dispose(), own.Dispose()));
        Assert.Equal((true, true, false), (temporary.IsAlive, temporary.IsPooled, own.IsAlive));
        Assert.Null(RenderTexture.Active);
        Assert.Same(temporary, RenderTexture.GetTemporary(new RenderTextureDescriptor(8, 8)));
    }

    [Fact]
    public void A_shown_mesh_is_copied_to_another_object()
    {
        var mesh = new Mesh();
        a.Object.AddComponent<MeshFilter>().SharedMesh = mesh;
        a.Object.AddComponent<MeshRenderer>().CopyTo(b.Object);
        var skinned = a2.Object.AddComponent<SkinnedMeshRenderer>();
        (skinned.SharedMesh, skinned.Bones) = (mesh, [root]);
        skinned.CopyTo(root.Object);
        Assert.Equal((mesh, mesh), (b.Object.GetRendererMesh(), root.Object.GetRendererMesh()));
        Assert.Equal([root], root.Object.GetComponent<SkinnedMeshRenderer>()!.Bones);
    }
}
