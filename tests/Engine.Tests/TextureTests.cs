namespace Vuro.Engine.Tests;

public class TextureTests : EngineTest
{
    [Theory]
    [InlineData(TextureFormat.Alpha8, 0, 0, 0, 128)]
    [InlineData(TextureFormat.ARGB4444, 255, 17, 0, 136)]
    [InlineData(TextureFormat.RGB24, 255, 16, 1, 255)]
    [InlineData(TextureFormat.RGBA32, 255, 16, 1, 128)]
    [InlineData(TextureFormat.ARGB32, 255, 16, 1, 128)]
    [InlineData(TextureFormat.RGB565, 255, 16, 0, 255)]
    [InlineData(TextureFormat.RGBA4444, 255, 17, 0, 136)]
    [InlineData(TextureFormat.BGRA32, 255, 16, 1, 128)]
    [InlineData(TextureFormat.RGBA64, 255, 16, 1, 128)]
    [InlineData(TextureFormat.RGBAFloat, 255, 16, 1, 128)]
    public void Each_format_keeps_what_it_can_of_a_colour(TextureFormat format, int r, int g, int b, int a)
    {
        var texture = new Texture2D(3, 2, format);
        var colors = new Color32[6];
        colors[4] = new Color32(255, 16, 1, 128);
        texture.SetPixels32(colors);
        Assert.Equal(new Color32((byte)r, (byte)g, (byte)b, (byte)a), texture.GetPixels32()[4]);
        Assert.Equal(new Color32((byte)r, (byte)g, (byte)b, (byte)a), (Color32)texture.GetPixel(1, 1));
    }

    [Fact]
    public void Raw_data_of_another_length_is_refused()
    {
        var texture = new Texture2D(2, 2, TextureFormat.RGB24);
        Assert.False(texture.LoadRawData(new byte[16]));
        Assert.True(texture.LoadRawData(new byte[] { 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12 }));
        Assert.Equal(new Color32(7, 8, 9), texture.GetPixels32()[2]);
    }

    [Fact]
    public void Pixels_that_were_given_up_cannot_be_read()
    {
        var texture = new Texture2D(2, 2);
        texture.Apply(makeNoLongerReadable: true);
        Assert.Throws<TextureNotReadableException>(() => texture.GetPixels32());
        Assert.True(texture.Resize(4, 4));
        Assert.Equal(16, texture.GetPixels32().Length);
    }

    [Fact]
    public void A_sample_lies_between_pixels_as_filter_and_wrap_say()
    {
        var texture = new Texture2D(2, 1);
        texture.SetPixels32([new Color32(0, 0, 0), new Color32(255, 255, 255)]);
        Assert.Equal(0.5f, texture.Sample(0.5f, 0.5f).R, 3);
        Assert.Equal(0, texture.Sample(0, 0.5f).R, 3);
        texture.Wrap = TextureWrap.Repeat;
        Assert.Equal(0.5f, texture.Sample(0, 0.5f).R, 3);
        texture.Filter = TextureFilter.Point;
        Assert.Equal(1, texture.Sample(1.9f, 0.5f).R, 3);
    }

    [Fact]
    public void A_picture_survives_the_way_through_a_file()
    {
        var texture = new Texture2D(2, 2);
        Color32[] colors = [new(255, 0, 17), new(0, 0, 0, 0), new(51, 51, 0, 51), new(1, 2, 3)];
        texture.SetPixels32(colors);
        Assert.Equal(colors, PictureFile.Read(PictureFile.Write(texture))!.GetPixels32());
        Assert.Null(PictureFile.Read("no picture"u8));
    }

    [Fact]
    public void Memory_that_two_threads_give_back_at_once_is_used_by_one_only()
    {
        static PixelBuffer[] Make() => [.. Enumerable.Range(0, 2000).Select(static _ => new PixelBuffer(sizeof(int)))];
        var (pictures, arrived) = (Make(), 0);
        void GiveBack()
        {
            for (var i = 0; i < pictures.Length; i++)
            {
                Interlocked.Increment(ref arrived);
                while (Volatile.Read(ref arrived) < 2 * (i + 1)) { }
                pictures[i].Dispose();
            }
        }
        var other = new Thread(GiveBack);
        other.Start();
        GiveBack();
        other.Join();

        pictures = Make();
        for (var i = 0; i < pictures.Length; i++) BitConverter.TryWriteBytes(pictures[i].Bytes, i);
        Assert.Equal(Enumerable.Range(0, pictures.Length), pictures.Select(static picture => BitConverter.ToInt32(picture.Bytes)));
        foreach (var picture in pictures) picture.Dispose();
    }

    [Fact]
    public void A_temporary_texture_is_used_again_only_after_it_came_back()
    {
        var wanted = new RenderTextureDescriptor(8, 8);
        var first = RenderTexture.GetTemporary(wanted);
        var second = RenderTexture.GetTemporary(wanted);
        Assert.NotSame(first, second);
        RenderTexture.Active = first;
        first.GiveBack();
        first.GiveBack();
        Assert.Null(RenderTexture.Active);
        Assert.Same(first, RenderTexture.GetTemporary(wanted));
        Assert.NotSame(first, RenderTexture.GetTemporary(wanted));
        Assert.NotSame(second, RenderTexture.GetTemporary(wanted with { Width = 9 }));
    }
}
