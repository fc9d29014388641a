using Vuro.ToolKit.Core.Engine.Utilities.Rendering;

namespace Vuro.ToolKit.Core.Tests;

public class TextureExtensionsTests : DrawingTest
{
    private static readonly Color32 Red = new(255, 0, 0), Blue = new(0, 0, 255), Half = new(10, 20, 30, 40);

    [Theory]
    [InlineData(MakeTexture.Default, TextureFilter.Bilinear, TextureWrap.Repeat, 1, false)]
    [InlineData(MakeTexture.DataBuffer, TextureFilter.Point, TextureWrap.Clamp, 1, false)]
    [InlineData(MakeTexture.Filtered | MakeTexture.AutoMipmapped, TextureFilter.Trilinear, TextureWrap.Clamp, 5, true)]
    public void Flags_make_a_texture_and_are_read_back_from_it(MakeTexture flags, TextureFilter filter, TextureWrap wrap, int mips, bool auto)
    {
        var texture = flags.RenderTexture(16, 16);
        Assert.Equal((filter, wrap, mips, auto), (texture.Filter, texture.Wrap, texture.MipCount, texture.AutoMipmaps));
        Assert.Equal(flags, texture.Extract());
        var copy = MakeTexture.Temporary.RenderTexture(texture, copySettings: true);
        Assert.Equal(flags | MakeTexture.Temporary, copy.Extract(useTemporary: true));
        copy.Dispose();
        Assert.True(copy.IsPooled);
    }

    [Fact]
    public void The_pixels_of_any_texture_can_be_read()
    {
        var texture = new Texture2D(2, 1);
        texture.SetPixels32([Red, Half]);
        texture.Apply(updateMipmaps: false, makeNoLongerReadable: true);
        Assert.Equal([Red, Half], texture.GetColors32());
        Assert.Equal([Red, Half], MakeTexture.DataBuffer.RenderTexture(texture).GetColors32());
        Assert.Equal(40 / 255f, texture.GetColors()[1].A, 4);
        var drawn = new RenderTexture(1, 1);
        drawn.Clear(new Color(1, 0, 0, 0.2f));
        Assert.Equal(51, drawn.ToTexture2D(TextureFormat.Alpha8).GetPixels32()[0].A);
        Assert.Throws<FormatException>(() => texture.GetColors<int>(texture.GraphicsFormat, _ => throw new FormatException()));
    }

    [Fact]
    public void Scopes_give_back_the_target_before_them_but_never_a_dead_one()
    {
        var (outer, inner) = (new RenderTexture(1, 1), new RenderTexture(1, 1));
        using (outer.Activate(Color.Black))
        {
            using (inner.Activate()) Assert.Same(inner, RenderTexture.Active);
            Assert.Same(outer, RenderTexture.Active);
            using (inner.Activate()) outer.Dispose();
            Assert.Null(RenderTexture.Active);
        }
        Assert.Throws<InvalidOperationException>(RenderTextureActivator.Instance.Dispose);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Nothing_goes_to_a_temporary_texture_that_is_given_back_and_taken_again(bool isGivenBackInAnInnerScope)
    {
        RenderTexture.Active = MakeTexture.Temporary.RenderTexture(4, 4);
        var first = RenderTexture.Active;
        using (isGivenBackInAnInnerScope ? new RenderTexture(1, 1).Activate() : null) first.Dispose();
        Assert.Same(first, MakeTexture.Temporary.RenderTexture(4, 4));
        Assert.Null(RenderTexture.Active);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_copy_can_be_drawn_as_small_as_its_original(bool isDrawnUpon)
    {
        var texture = new Texture2D(64, 64, TextureFormat.RGBA32, mipCount: 7);
        texture.SetPixels32([.. Enumerable.Repeat(Red, 64 * 64)]);
        texture.Apply();
        var copy = MakeTexture.DataBuffer.RenderTexture(texture, copySettings: true);
        if (isDrawnUpon) copy.Blit(new Rect(0, 0, 0.1f, 0.1f), null, Texture2D.White, new Material(Shader.Find("Copy")));
        var target = new RenderTexture(2, 2);
        target.Blit(Color.Black, copy, new Material(Shader.Find("Copy")));
        Assert.Equal(Red, target.GetColors32()[3]);
    }

    [Fact]
    public void A_blit_covers_its_part_and_clears_only_when_asked()
    {
        var target = new RenderTexture(2, 2);
        target.Clear(Color.Black);
        var material = new Material(Shader.Find("Copy"));
        var texture = new Texture2D(1, 1);
        texture.SetPixels32([Red]);
        texture.Apply();
        material.MainTexture = texture;
        target.Blit(new Rect(0, 0.5f, 0.5f, 3), null, texture, material);
        Assert.Equal([new(0, 0, 0), new(0, 0, 0), Red, new(0, 0, 0)], target.GetColors32());
        target.Blit(new Rect(0, 0, 0.5f, 0.5f), new Color(0, 0, 1), null, material);
        Assert.Equal([new(255, 255, 255), Blue, Blue, Blue], target.GetColors32());
        Assert.True(target.Reinitialize(3, 1));
        Assert.Equal(new Color32[3], target.GetColors32());
    }
}
