using Vuro.ToolKit.AnimatorsTools;

namespace Vuro.ToolKit.Legacy.Tests;

public class SmallThingTests : EngineTest
{
    /// <summary>Half a second, however many frames that takes.</summary>
    [Theory]
    [InlineData(1 / 60f, 15)]
    [InlineData(1 / 10f, 3)]
    public void A_fade_takes_its_time_and_no_second_one_meanwhile(float seconds, int halfway)
    {
        var target = new SceneObject("Ghost");
        var renderer = target.AddComponent<MeshRenderer>();
        renderer.SharedMaterial = new Material(Shader.Find("Unlit/TintedTextureShader")) { Color = Color.White };
        var effect = target.AddComponent<ZvTransparentEffect>();
        effect.speed = 2;
        MessageBus.Dispatch(VrAnimEventDecorator.TransparentEffectEvent, new AnimationEvent { Text = "Other", Float = 0, Int = 0 });
        MessageBus.Dispatch(VrAnimEventDecorator.TransparentEffectEvent, new AnimationEvent { Text = "Ghost", Float = 0, Int = 60 });
        Frames(halfway, seconds);
        Assert.Equal(0.5f, renderer.Material!.Color.A, 0.12f);
        effect.OnTransparent(1, 0);
        Assert.Equal(0.5f, renderer.Material.Color.A, 0.12f);
        Frames(halfway * 2, seconds);
        Assert.Equal(0, renderer.Material.Color.A);
        effect.OnTransparent(0.3f, 0);
        Assert.Equal(0.3f, renderer.Material.Color.A, 0.001f);
    }

    private sealed class Leader : LegacySingleton<Leader>
    {
        public int Inits;
        public override void Init() => Inits++;
    }

    [Fact]
    public void One_component_leads_and_is_made_when_it_is_missing()
    {
        var made = Leader.Instance;
        Assert.Equal(("Temp Instance of Leader", 1), (made.Object.Name, made.Inits));
        Assert.Equal(0, new SceneObject("second").AddComponent<Leader>().Inits);
        Assert.Same(made, Leader.Instance);
        Assert.EndsWith("No instance of Leader, a temporary one is created.", Assert.Single(Logged).Text);
    }

    [Fact]
    public void A_link_serves_all_platforms_that_have_none_of_their_own()
    {
        var label = new SceneObject("Link").AddComponent<UriLabel>();
        label.uriSettings.defaultUri = "https://site.example/";
        Assert.Equal("https://site.example/", label.GetUri());
        Host.Device = new Device { Platform = RunningPlatform.WindowsStoreX64 };
        Assert.Equal("https://site.example/", label.GetUri());
    }
}
