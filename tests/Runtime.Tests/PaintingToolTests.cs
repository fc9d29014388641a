using static Vuro.ToolKit.Painting.PaintingDynamicsSources;

namespace Vuro.ToolKit.Painting.Tests;

public class PaintingToolTests : DrawingTest
{
    [Fact]
    public void A_tool_without_parts_still_paints()
    {
        var tool = new PaintingTool { BaseSize = 3 };
        Assert.Equal((3, 0, 0, PaintingLengthUnits.World), (tool.Size, tool.Spacing, tool.Rate, tool.LengthUnits));
        Assert.Equal((-1, 50, 100), (tool.SoundWaitTime, tool.SoundDecay, tool.SoundInertia));
        Assert.NotNull(tool.PaintShader);
        Assert.Equal("Vuro.ToolKit.Painting/Brush/Paint", tool.PaintShader.Name);
    }

    [Theory]
    [InlineData(-1, 0.25)]
    [InlineData(0, 0)]
    [InlineData(0.5, 0.5)]
    public void The_style_may_leave_the_spacing_to_the_brush(float ofStyle, float expected) =>
        Assert.Equal(expected, new PaintingTool { Brush = new PaintingBrush { Spacing = 0.25f }, Style = new PaintingStyle { Spacing = ofStyle } }.Spacing);

    [Fact]
    public void Aspects_and_angles_become_axes()
    {
        Assert.Equal((2, 1), PaintingTool.AspectToAxes(1, 2));
        Assert.Equal((0.5f, 2), PaintingTool.AspectToAxes(-3, 2));
        var (x, _, y, _) = PaintingTool.CalculateAxes(1, 0, MathF.PI / 2);
        Assert.True(Vector2.Distance(x, new Vector2(0, -1)) + Vector2.Distance(y, new Vector2(1, 0)) < 1e-5f);
    }

    [Fact]
    public void Colours_are_spread_evenly()
    {
        var tool = new PaintingTool();
        tool.SetColors([new Color(1, 0, 0), new Color(0, 1, 0, 0.5f), new Color(0, 0, 1)]);
        Assert.Equal(new Color(0, 1, 0, 0.5f), tool.Colors.Evaluate(0.5f));
        tool.SetColors([new Color(0, 0, 1)]);
        Assert.Equal(new Color(0, 0, 1), tool.Colors.Evaluate(0.7f));
    }

    [Theory]
    [InlineData(false, 2)]
    [InlineData(true, 1)]
    public void Dynamics_know_how_large_splats_can_get(bool additive, float expected)
    {
        var mapping = new PaintingDynamicsMapping { Source = TouchPressure, Target = PaintingDynamicsTargets.Size, Additive = additive, Curve = Curve.Line(0, 0.5f, 1, 2) };
        Assert.Equal((expected, 1), (PaintingDynamics.Create(mapping).MaxSize, PaintingDynamics.Create(mapping).MaxJitter));
    }

    [Theory]
    [InlineData(1, 132, 128)]
    [InlineData(4, 264, 128)]
    [InlineData(9, 396, 128)]
    [InlineData(16, 512, 124)]
    [InlineData(25, 500, 96)]
    [InlineData(100, 480, 44)]
    public void The_pictures_of_a_brush_share_a_texture(int frames, int size, int frameSize)
    {
        PaintingBrush.Active = PaintingBrush.Create([.. Enumerable.Repeat(Texture2D.White, frames)]);
        Assert.Equal((frames, size), (PaintingBrush.AtlasFrameCount, PaintingBrush.AtlasTexture!.Width));
        Assert.Equal(frameSize / (float)size, PaintingBrush.AtlasFrameUv(0, false).Width, 0.0001f);
    }

    [Fact]
    public void The_margins_between_pictures_serve_no_more_copies_than_there_can_be()
    {
        var usual = PaintingBrush.AtlasMipmaps;
        PaintingBrush.AtlasMipmaps = 32;
        PaintingBrush.Active = PaintingBrush.Create(Texture2D.White, Texture2D.White);
        PaintingBrush.AtlasMipmaps = usual;
        Assert.Equal((512, 0.25f), (PaintingBrush.AtlasTexture!.Width, PaintingBrush.AtlasFrameUv(0, false).Width));
    }

    [Fact]
    public void Pictures_keep_their_shape_and_what_is_none_is_named()
    {
        var model = new SceneObject("model");
        // Models are kept asleep, so that nobody sees them.
        var shape = new SceneObject("shape", model.Transform);
        shape.SetActive(false);
        shape.AddComponent<MeshFilter>().SharedMesh = new Sprite(Texture2D.White, new Rect(0, 0, 1, 1), Vector2.Zero).Mesh;
        shape.AddComponent<MeshRenderer>().SharedMaterial = new Material(Shader.Find("Sprites/Default")) { Color = new Color(0, 0, 1) };
        var withoutMainTexture = new Material(Shader.Find("Vuro.ToolKit.Painting/Template"));
        withoutMainTexture.SetTexture("_LayersTex", Filled(256, 64));
        PaintingBrush.Active = PaintingBrush.Create(withoutMainTexture, Filled(256, 64), new PaintingBrush(), model);
        Assert.Contains(Logged, e => e.Text == "Brush , frame #2: unsupported type (PaintingBrush)");
        var atlas = Read((RenderTexture)PaintingBrush.AtlasTexture!).GetPixels32();
        foreach (var middle in new[] { 64, 196 }) Assert.Equal((0, 255, 0), (At(middle, 40).A, At(middle, 64).A, At(middle, 90).A));
        Assert.Equal(new Color32(0, 0, 255), At(196, 196));

        // Counted from the lower left, row by row; beyond the last one either it stays or begins again.
        Assert.Equal(PaintingBrush.AtlasFrameUv(1, false), PaintingBrush.AtlasFrameUv(5, true));
        Assert.Equal(PaintingBrush.AtlasFrameUv(3, false), PaintingBrush.AtlasFrameUv(5, false));
        Assert.Equal(PaintingBrush.AtlasFrameUv(3, false), PaintingBrush.AtlasFrameUv(-1, true));
        Assert.Equal(PaintingBrush.AtlasFrameUv(0, false), PaintingBrush.AtlasFrameUv(-1, false));

        Color32 At(int x, int y) => atlas[x + y * 264];
    }

    [Fact]
    public void All_tools_of_the_game_are_complete()
    {
        using var canvas = new PaintableCanvas(4, 4, 4, Color.White, (PaintableTemplate?)null, 0, useMainThread: true);
        foreach (var name in new[] { "pencil", "marker", "eraser", "pattern", "sticker" })
        {
            var tool = new PaintingTool { Brush = Resources.Load<PaintingBrush>("Painting/Brushes/" + name), Style = Resources.Load<PaintingStyle>("Painting/Styles/" + name) };
            Assert.DoesNotContain(null, tool.Brush!.Frames);
            Assert.NotNull(tool.PaintMaterial?.Shader ?? tool.PaintShader);
            Assert.NotNull(tool.SoundActive ?? tool.SoundStart);
            TrajectoryTracer.Prepare(canvas, tool);
        }
        Assert.Equal(16, Resources.LoadAll<Material>("Painting/Materials").Count);
        Assert.DoesNotContain(Logged, e => e.Level >= EngineLogLevel.Warning);
    }

    private static Texture2D Filled(int width, int height)
    {
        var texture = new Texture2D(width, height);
        texture.SetPixels32([.. Enumerable.Repeat(new Color32(255, 255, 255), width * height)]);
        texture.Apply();
        return texture;
    }
}
