using Vuro.ToolKit.CrossPromotion.Gallery;

namespace Vuro.ToolKit.CrossPromotion.Tests;

/// <summary>The arithmetic of the row of apps and of the places on the screen.</summary>
public sealed class GalleryScrollTests
{
    private const float Frame = 1 / 60f;

    private static readonly Rect Row = new(0, 0, 1000, 100), Screen = new(0, 0, 1000, 500);

    private readonly BannerGalleryOptions options = new();
    private readonly List<Place> places = [];
    private GalleryScroll scroll = null!;
    private Vector2? finger;

    private sealed class Place(bool isReady) : GalleryPlace
    {
        public bool HasCome = isReady;

        public override bool IsReady => HasCome;
    }

    private void Start(string apps, int wanted = -1)
    {
        scroll = new(options);
        scroll.Clear();
        foreach (var app in apps)
        {
            places.Add(new(app == '+'));
            scroll.Add(places[^1]);
        }
        for (var time = 0f; time < 1; time += Frame) Step(wanted);
    }

    private void Step(int wanted = -1)
    {
        scroll.Grow(Frame);
        scroll.ChooseStart(wanted);
        scroll.Step(Frame);
    }

    private void Pass(float seconds)
    {
        for (var time = 0f; time < seconds; time += Frame) Step();
    }

    /// <summary>The middles of all icons, in apps from the middle of the row.</summary>
    private string Icons() => string.Join(' ', places.Where(p => p.HasCome).Select(p => MathF.Round((scroll.CellOf(p, Row, 100).Center.X - 500) / 100, 1)));

    private int ShownBanner() => places.FindIndex(p => p.HasCome && scroll.PageOf(places.IndexOf(p), Screen) == Screen);

    [Theory]
    [InlineData("+++", true, -1, 0, "0 1 -1")]
    [InlineData("+++", false, -1, 1, "-1 0 1")]
    [InlineData("+++++", true, 3, 3, "2 -2 -1 0 1")]
    [InlineData("-+-+", true, 2, 1, "0 1")]
    [InlineData("--", true, 0, -1, "")]
    public void The_row_begins_with_an_app_that_has_come(string apps, bool isEndless, int wanted, int index, string icons)
    {
        options.UseInfiniteScroll = isEndless;
        Start(apps, wanted);
        Assert.Equal((index, index), (scroll.Index, ShownBanner()));
        if (index >= 0) Assert.Equal(icons, Icons());
    }

    [Fact]
    public void Before_any_time_has_passed_nothing_has_a_place()
    {
        scroll = new(options);
        scroll.Add(new Place(true));
        scroll.Grow(0);
        scroll.ChooseStart(0);
        Assert.False(scroll.HasPlaces);
        scroll.Grow(Frame);
        Assert.True(scroll.HasPlaces);
    }

    [Theory]
    [InlineData("++++", true, 0, -1, 3)]
    [InlineData("++++", true, 3, 1, 0)]
    [InlineData("+--+", true, 0, 1, 3)]
    [InlineData("++++", false, 3, 1, 3)]
    [InlineData("++++", false, 2, -1, 1)]
    [InlineData("+---", true, 0, 1, 0)]
    public void An_arrow_leads_to_the_next_app_that_has_come(string apps, bool isEndless, int from, int direction, int to)
    {
        options.UseInfiniteScroll = isEndless;
        Start(apps, from);
        scroll.MoveBy(direction);
        Pass(0.2f);
        // Whatever the way, nothing jumps: the row is between the two.
        if (from != to) Assert.InRange(scroll.Offset * -direction, 0.3f, 0.99f);
        Pass(1.2f);
        Assert.Equal((to, 0, to, 1), (scroll.Index, scroll.Offset, ShownBanner(), scroll.Glow));
    }

    [Fact]
    public void An_app_that_comes_late_makes_room_for_itself()
    {
        Start("+-+", wanted: 0);
        Assert.Equal("0 1", Icons());
        places[1].HasCome = true;
        Pass(0.25f);
        Assert.InRange(places[1].Scale, 0.4f, 0.6f);
        Pass(1);
        Assert.Equal("0 1 -1", Icons());
    }

    [Theory]
    // A finger on the banner goes at most one app far; one on the row as far as it is thrown.
    [InlineData(true, -300, 0.1f, 1)]
    [InlineData(true, -300, 2, 1)]
    [InlineData(true, -60, 2, 0)]
    [InlineData(true, 300, 0.1f, 4)]
    [InlineData(false, -200, 5, 2)]
    [InlineData(false, -4, 0.1f, 0)]
    public void A_finger_moves_the_row(bool isOnBanner, float way, float seconds, int index)
    {
        Start("+++++", wanted: 0);
        Drag(isOnBanner, way, seconds);
        Assert.Equal((index, 0, index), (scroll.Index, scroll.Offset, ShownBanner()));
    }

    [Fact]
    public void A_throw_carries_the_row_on_but_not_past_its_end()
    {
        options.UseInfiniteScroll = false;
        Start("+++++++++", wanted: 1);
        Drag(isOnBanner: false, -200, 0.2f);
        Assert.InRange(scroll.Index, 4, 7);
        Drag(isOnBanner: false, -800, 0.2f);
        Assert.Equal((8, 0), (scroll.Index, scroll.Offset));
    }

    [Theory]
    [InlineData("+++-", 1, -300, 2)]
    [InlineData("-+++", 2, 300, 1)]
    public void A_row_ends_with_the_last_app_that_has_come(string apps, int from, float way, int index)
    {
        options.UseInfiniteScroll = false;
        Start(apps, from);
        Assert.Equal("-1 0 1", Icons());
        Drag(isOnBanner: false, way, 0.3f);
        Assert.Equal((index, 0), (scroll.Index, scroll.Offset));
    }

    [Fact]
    public void A_tap_holds_up_a_movement_only_while_the_finger_is_down()
    {
        Start("++++", wanted: 0);
        scroll.MoveBy(1);
        Pass(0.2f);
        finger = new Vector2(500, 50);
        scroll.Touch(() => finger, isOnBanner: false, 100, () => Assert.Fail("It was a tap."));
        var offset = scroll.Offset;
        Pass(1);
        Assert.Equal(offset, scroll.Offset);
        finger = null;
        Pass(1);
        Assert.Equal((1, 0), (scroll.Index, scroll.Offset));
    }

    [Fact]
    public void A_tap_stops_a_thrown_row_where_it_is()
    {
        options.AutoMovePeriod = -1;
        Start("+++++++++++++++", wanted: 0);
        Pull(isOnBanner: false, -300, 0.1f);
        Pass(0.3f);
        var place = scroll.Index + scroll.Offset;
        finger = new Vector2(500, 50);
        scroll.Touch(() => finger, isOnBanner: false, 100, static () => { });
        Pass(0.1f);
        finger = null;
        Pass(2);
        Assert.InRange(scroll.Index, place - 1, place + 1);
    }

    [Fact]
    public void Where_there_is_no_row_none_can_be_pulled()
    {
        Start("+++", wanted: 0);
        finger = new Vector2(500, 50);
        scroll.Touch(() => finger, isOnBanner: false, unit: 0, static () => { });
        finger = new Vector2(400, 50);
        Pass(0.1f);
        Assert.Equal((0, 0), (scroll.Index, scroll.Offset));
    }

    [Theory]
    [InlineData("++", 1, 1)]
    [InlineData("+-", 0, 0)]
    public void Left_alone_it_hints_and_moves(string apps, int hints, int moves)
    {
        Start(apps);
        var (hinted, moved) = (0, 0);
        scroll.ArrowsHinted += () => hinted++;
        scroll.MovedByItself += direction => moved += direction;
        Pass(7);
        Assert.Equal((hints, moves), (hinted, moved));
    }

    [Theory]
    [InlineData(1280, 720, false)]
    [InlineData(1280, 720, true)]
    [InlineData(720, 1280, false)]
    [InlineData(2400, 700, false)]
    [InlineData(300, 300, true)]
    public void Every_screen_has_room_for_all(int width, int height, bool isSingleBanner)
    {
        var layout = GalleryLayout.For(options, new Vector2(width, height), new Rect(0, 0, width, height), isSingleBanner);
        var banner = layout.Banner.Apply(layout.Screen);
        Assert.Equal(isSingleBanner, layout.Icons.Height == 0);
        if (!isSingleBanner) Assert.Equal(0, width / layout.Icons.Height % 2, 3);
        Assert.True(banner.Width > width / 2 && banner.Height > height / 4 && banner.Height < height * 0.75f);
        foreach (var other in new[] { layout.Icons, layout.LeftArrow, layout.RightArrow }) Assert.False(other.Width > 0 && other.Height > 0 && other.Overlaps(banner));
        foreach (var cell in new[] { layout.CloseButton, layout.Icons, banner }) Assert.True(cell.XMin >= 0 && cell.YMin >= 0 && cell.XMax <= width + 0.1f && cell.YMax <= height + 0.1f);
        // Below 0.9 the screen is upright, and thumbs are at its ends.
        if (width < height) Assert.True(layout.Icons.YMax > height * 0.2f && layout.CloseButton.YMin < height * 0.8f);
    }

    private void Drag(bool isOnBanner, float way, float seconds)
    {
        Pull(isOnBanner, way, seconds);
        Pass(2.5f);
    }

    private void Pull(bool isOnBanner, float way, float seconds)
    {
        var start = new Vector2(500, 50);
        finger = start;
        scroll.Touch(() => finger, isOnBanner, isOnBanner ? 1000 : 100, static () => { });
        for (var time = Frame; time < seconds + Frame / 2; time += Frame)
        {
            finger = start + new Vector2(way * Math.Min(time / seconds, 1), 0);
            Step();
        }
        finger = null;
    }
}
