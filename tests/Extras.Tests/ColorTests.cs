using Vuro.ToolKit.Core.Engine.Extensions;
using Vuro.ToolKit.Core.Engine.Utilities.Colors;

namespace Vuro.ToolKit.Core.Tests;

public class ColorTests
{
    [Theory]
    [InlineData(1, 0, 0, 0, 1, 1)]
    [InlineData(0, 1, 0, 1 / 3f, 1, 1)]
    [InlineData(0, 0, 1, 2 / 3f, 1, 1)]
    [InlineData(1, 0, 1, 5 / 6f, 1, 1)]
    [InlineData(0.5f, 0.25f, 0.25f, 0, 0.5f, 0.5f)]
    [InlineData(0.5f, 0.5f, 0.5f, 0, 0, 0.5f)]
    [InlineData(0, 0, 0, 0, 0, 0)]
    public void Colours_go_to_hue_saturation_value_and_back(float r, float g, float b, float hue, float saturation, float value)
    {
        ColorHsv hsv = new Color(r, g, b, 0.7f);
        Assert.Equal((hue, saturation, value, 0.7f), (hsv.Hue, hsv.Saturation, hsv.Value, hsv.Alpha));
        Assert.Equal((Color32)new Color(r, g, b, 0.7f), (Color32)hsv);
        hsv.Hue -= 1;
        Assert.Equal((Color32)new Color(r, g, b, 0.7f), (Color32)hsv);
    }

    [Fact]
    public void A_packed_colour_keeps_red_in_the_lowest_byte()
    {
        Assert.Equal(new Color32(255, 0, 0, 0), ColorHelper.FromRgba(255));
        Assert.Equal(new Color32(1, 2, 3, 255), ColorHelper.FromRgba(unchecked((int)0xFF030201)));
        Assert.Equal(unchecked((int)0xFF030201), ColorHelper.ToRgba(new Color32(1, 2, 3, 255)));
    }

    [Fact]
    public void Channels_round_and_clamp()
    {
        Assert.Equal(new Color32(0, 17, 238, 255), Color32Palette.Rgba4444(new Color32(8, 9, 246, 247)));
        Assert.Equal(new Color32(255, 128, 0, 128), new Color32(255, 128, 0, 255).Multiply(new Color32(255, 255, 255, 128)));
        Assert.Equal(new Color(0.5f, 1, 1, 0.5f), new Color(0.25f, 0.5f, 0.75f, 0.5f).Unpremultiply());
        Assert.Equal(Color.Clear, new Color(0, 0.2f, 0, 0).Unpremultiply());
    }
}
