namespace Vuro.Engine.Tests;

public sealed class TextTests : DrawingTest
{
    public TextTests() : base(640, 340)
    {
        var camera = new SceneObject("camera").AddComponent<Camera>();
        camera.Transform.LocalPosition = new Vector3(0, 0, -100);
        (camera.OrthographicSize, camera.Clear, camera.Background) = (170, CameraClear.Color, Color.White);
        camera.Object.Tag = Camera.MainTag;
    }

    private static Label Write(string text, float y = 0, float size = 36, float width = 600, float height = 60)
    {
        var label = new SceneObject(text).AddComponent<Label>();
        label.Transform.LocalPosition = new Vector3(0, y, 0);
        label.RectTransform.Size = new Vector2(width, height);
        (label.Text, label.FontSize, label.Color) = (text, size, Color.Black);
        return label;
    }

    [Fact]
    public void Texts_of_several_scripts_stand_in_order_with_their_tags_and_outlines()
    {
        Assert.SkipUnless(Fonts.MainFamily == Fonts.Preferred[0], $"The stored picture is written in {Fonts.Preferred[0]}.");
        Write("Paint <color=#E83B3B>a <s>cat</s> <color=#2A7DE1>fish!", 130);
        Write("Раскрась попугая", 75);
        Write("ارسم 12 سلحفاة (big) الآن!", 20);
        var outlined = Write("Zuna", -70, 100, height: 120);
        outlined.Color = new Color(1, 0.8f, 0.2f);
        outlined.Material!.EnableKeyword("OUTLINE_ON");
        outlined.Material.EnableKeyword("UNDERLAY_ON");
        outlined.Material.SetFloat("_OutlineWidth", 0.5f);
        Write("<b>small</b> letters stay readable", -150, 13, height: 30);
        Frames(1);
        AssertLooksLike("texts", tolerance: 40, share: 0.005);
    }

    [Fact]
    public void Lines_break_between_words_and_between_ideographs_but_not_before_a_full_stop()
    {
        var line = Write("one").TextRect.Height;
        int Lines(Label label) => (int)MathF.Round(label.TextRect.Height / line);
        Assert.Equal(1, Lines(Write("one two")));
        Assert.Equal(2, Lines(Write("one two", width: 100)));
        Assert.Equal(3, Lines(Write("one\n\ntwo three", width: 300)));
        Assert.Equal(1, Lines(Write("unbreakable", width: 100)));
        var chinese = Write("中文中文。", size: 40, width: 170);
        Assert.Equal([1, 1, 1, 2, 2], chinese.Characters.Select(c => c.Baseline == chinese.Characters[0].Baseline ? 1 : 2));
    }

    [Fact]
    public void No_line_is_wider_than_its_label()
    {
        for (var width = 130; width < 300; width += 7)
            Assert.InRange(Write("one two three four five six seven eight nine ten", width: width).TextRect.Width, 0, width);
    }

    [Fact]
    public void The_size_of_a_text_is_known_at_once_and_fits_where_it_is_asked_to()
    {
        var label = Write("Hello", width: 200, height: 50);
        var usual = label.TextRect;
        Assert.InRange(usual.Width, 80, 130);
        Assert.Equal(0, usual.Center.X, 0.01f);
        label.FontSize = 72;
        Assert.Equal(usual.Width * 2, label.TextRect.Width, 0.01f);
        label.AutoSize = true;
        label.LargestSize = 500;
        Assert.InRange(label.TextRect.Height, 48, 50);
        label.Text = "Hello to all of you out there";
        Assert.InRange(label.FontSize, 10, 22);
        Assert.InRange(label.TextRect.Width, 100, 200);
        label.Alignment = new Vector2(0, 1);
        Assert.Equal(new Vector2(-100, 25), new Vector2(label.TextRect.X, label.TextRect.YMax));
    }

    [Fact]
    public void Characters_can_be_bent_and_whoever_listens_may_change_the_text_meanwhile()
    {
        var heard = new List<string>();
        Label.TextChanged += l =>
        {
            heard.Add(l.Text);
            l.Text = l.Text.Replace("<s>", "<s color=#FF0000>");
        };
        var label = Write("a <s>b</s>");
        Assert.Equal([true, false, true], label.Characters.Select(c => c.IsVisible));
        Assert.Contains("a <s color=#FF0000>b</s>", heard);
        Frames(2);
        var calls = heard.Count;
        Frames(2);
        Assert.Equal(calls, heard.Count);

        var vertices = label.Vertices[label.Characters[0].FirstVertex..];
        Assert.True(vertices[0].X == vertices[1].X && vertices[1].Y == vertices[2].Y && vertices[0].Y < vertices[1].Y && vertices[3].X > vertices[0].X);
        vertices[1].Y += 500;
        label.UploadVertices();
        Assert.True(label.LocalBounds.Max.Y > 500);
        label.Rebuild();
        Assert.True(label.LocalBounds.Max.Y < 50);
    }

    [Fact]
    public void A_link_is_found_where_it_is_shown()
    {
        var label = Write("see <link=\"https://example.org/privacy\">here</link>");
        var (left, right) = (label.TextRect.XMin + 5, label.TextRect.XMax - 5);
        Assert.Null(label.LinkAt(new Vector2(320 + left, 170)));
        Assert.Equal("https://example.org/privacy", label.LinkAt(new Vector2(320 + right, 170)));
    }

    [Fact]
    public void A_text_that_finds_no_more_room_for_its_letters_gets_all_of_them_anew()
    {
        // More letters than the picture of all glyphs can hold, of which one text begins in the old and ends in the new one.
        var letters = string.Concat(Enumerable.Range(0x100, 0x2C00 - 0x100).Select(c => (char)c).Where(char.IsLetterOrDigit));
        var highest = 0f;
        for (var i = 0; i + 200 < letters.Length; i += 200)
        {
            var label = Write(letters.Substring(i, 200));
            Vector3[] places = [.. label.DrawnMesh!.GetUvWithDepth(0)];
            label.Rebuild();
            Assert.Equal(places, label.DrawnMesh!.GetUvWithDepth(0));
            if (places[^1].Y < highest) return;
            highest = places[^1].Y;
        }
        Assert.Skip("The fonts of this machine have too few letters.");
    }
}
