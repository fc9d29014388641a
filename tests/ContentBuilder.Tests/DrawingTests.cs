/*
 * Turns small SVG snippets into vector pictures and checks their triangles, lines, parts, layers
 * and colours, and the refusal of bad input. A snippet is wrapped in an svg element by Read, made
 * into a picture by VectorPictureMaker, written to bytes and read back by Make, so the tests that
 * use Make cover the stored form too. Coordinates in a picture differ from those in the drawing:
 * the origin is the middle of the sheet unless the drawing names another, and y points up.
 */
using Vuro.ContentBuilder.Drawings;

namespace Vuro.ContentBuilder.Tests;

using Drawing = Vuro.ContentBuilder.Drawings.Drawing;

public sealed class DrawingTests
{
    /// <summary>
    /// Goes through bytes on purpose: a value that Write or Read loses or changes shows up in the
    /// assertions of the callers.
    /// </summary>
    private static VectorPicture Make(string svg, string sheet = "0 0 100 80") =>
        VectorPicture.Read(VectorPictureMaker.Make(Read(svg, sheet)).Write());

    /// <summary>
    /// The sheet is pasted into the viewBox attribute as it is, so a caller can close the quote in
    /// it and add another attribute to the svg element.
    /// </summary>
    private static Drawing Read(string svg, string sheet = "0 0 100 80") =>
        DrawingReader.Read(Encoding.UTF8.GetBytes($"<svg xmlns='http://www.w3.org/2000/svg' viewBox='{sheet}'>{svg}</svg>"));

    /// <summary>
    /// Triangles holds three indices per triangle, and they count through the points of all edges
    /// laid end to end. Half the length of the cross product is the area of one: (0,0), (2,0),
    /// (0,2) gives 4 / 2 = 2. Winding does not matter because of Abs, but triangles that overlap
    /// count twice, so a shape cut up wrongly gives too large a sum.
    /// </summary>
    private static float AreaOf(VectorShape shape)
    {
        var points = shape.Edges.SelectMany(e => e.Points).ToArray();
        var area = 0f;
        for (var i = 0; i < shape.Triangles.Length; i += 3)
        {
            var (a, b) = (points[shape.Triangles[i + 1]] - points[shape.Triangles[i]], points[shape.Triangles[i + 2]] - points[shape.Triangles[i]]);
            area += MathF.Abs(a.X * b.Y - a.Y * b.X) / 2;
        }
        return area;
    }

    /// <summary>
    /// The areas can be worked out by hand. A square of 40 has 1600, and a hole of 10 by 10 leaves
    /// 1500, whether evenodd or opposite winding makes it; with the same winding the inner square
    /// vanishes, edge and all. Two crossing lines of 40 by 4 share 16, so 160 + 160 - 16 = 304. The
    /// half-transparent pen gives 44² - 36² = 640, less 3.4 for its four round corners. Scaling by
    /// 2 makes a frame of 24² - 16² = 320.
    /// </summary>
    [Theory]
    [InlineData("<path d='M10 10H50V50H10Z'/>", 1600, 1)]
    [InlineData("<path fill-rule='evenodd' d='M10 10H50V50H10Z M20 20H30V30H20Z'/>", 1500, 2)]
    [InlineData("<path d='M10 10H50V50H10Z M20 20V30H30V20Z'/>", 1500, 2)]
    [InlineData("<path d='M10 10H50V50H10Z M20 20H30V30H20Z'/>", 1600, 1)]
    [InlineData("<path fill-rule='evenodd' d='M0 0H60V60H0Z M10 10H50V50H10Z M20 20H40V40H20Z'/>", 2400, 3)]
    [InlineData("<path d='M10 10H30V30H10Z M50 10H70V30H50Z'/>", 800, 2)]
    [InlineData("<circle cx='40' cy='40' r='20'/>", 1256.6, 1)]
    [InlineData("<path fill='none' stroke='red' stroke-width='4' d='M10 10H50'/>", 160, 1)]
    [InlineData("<path fill='none' stroke='red' stroke-opacity='0.5' stroke-width='4' stroke-linejoin='round' d='M10 10H50V50H10Z'/>", 636.6, 2)]
    [InlineData("<path fill='none' stroke='red' stroke-width='4' d='M10 40H50 M30 20V60'/>", 304, 1)]
    [InlineData("<g transform='translate(5 5) scale(2)'><rect width='10' height='10' fill='none' stroke='red' stroke-width='2'/></g>", 320, 2)]
    public void Shapes_and_pen_lines_become_triangles_of_the_same_area(string svg, double area, int edges)
    {
        var shape = Assert.Single(Assert.Single(Make(svg).Parts).Layers[0].Shapes);
        // Curves become straight pieces, so an area may be off by half a percent.
        Assert.Equal(area, AreaOf(shape), area * 0.005);
        Assert.Equal(edges, shape.Edges.Count);
    }

    /// <summary>
    /// Unlike the half-transparent pen above, which must become triangles, an opaque one with round
    /// joins is kept as a line with a width. The closed square has five points, its four corners
    /// and the first one again.
    /// </summary>
    [Fact]
    public void An_opaque_round_pen_leaves_its_way()
    {
        var shape = Assert.Single(Make("<path fill='none' stroke='red' stroke-width='4' stroke-linejoin='round' d='M10 10H50V50H10Z'/>").Parts[0].Layers[0].Shapes);
        Assert.Empty(shape.Edges);
        var line = Assert.Single(shape.Lines);
        Assert.Equal((4, 5), (line.Width, line.Points.Length));
        Assert.Equal(line.Points[0], line.Points[^1]);
    }

    [Theory]
    [InlineData("")]
    [InlineData("data-step='1'")]
    public void An_edge_below_ink_has_no_rim_and_few_points(string notes)
    {
        // The ink follows the upper curve of the paper exactly. The notch along the bottom, from
        // 60 over 50,30 to 40, has no ink on it, which is why some points of the edge must stay
        // uncovered.
        const string area = "<path id='ear-paper' d='M10 40C10 0 90 0 90 40H60L50 30 40 40Z'/>", ink = "<path id='ear-outline' fill='none' stroke='red' stroke-width='8' stroke-linecap='round' stroke-linejoin='round' d='M10 40C10 0 90 0 90 40'/>";
        var (bare, covered) = (Area(area), Area(area + ink));
        Assert.DoesNotContain(true, bare.Edges[0].IsCovered);
        Assert.Equal(AreaOf(bare), AreaOf(covered), 0.05 * AreaOf(bare));
        // Below ink the curve can be coarser, since nobody sees its edge: more than a third of the
        // points must go, while the area may change by 5 percent at most.
        Assert.True(covered.Edges[0].Points.Length < bare.Edges[0].Points.Length * 2 / 3);
        Assert.Contains(false, covered.Edges[0].IsCovered);

        // Takes the first shape of the first layer, which is the paper because it is drawn before
        // the ink.
        VectorShape Area(string shapes) => Make($"<g id='ear' {notes}>{shapes}</g>").Parts[0].Layers[0].Shapes[0];
    }

    [Fact]
    public void Groups_become_parts_with_pivots_carriers_and_layers()
    {
        var picture = Make("""
            <g id="tail" data-on="body" data-pivot="20,30" data-touch="Tail" data-step="1"><path id="tail-paper" fill="#fff" d="M0 0H9V9Z"/><path id="tail-outline" d="M0 0H9V9Z"/><path id="tip-outline" d="M0 0H9V9Z"/><path d="M0 0H9V9Z"/></g>
            <g id="body" transform="translate(50 0)"><path d="M0 0H20V20H0Z"/>
              <g id="smile" display="none"><path fill="#ff0000" fill-opacity="0.5" d="M0 0H9V9Z"/></g>
            </g>
            """);

        // The tail is drawn first, yet the body comes first here: a carrier stands before what it
        // carries, so that Parent points to an earlier index. The tail gets its parent from
        // data-on, the smile from lying inside the body.
        Assert.Equal(["body", "tail", "smile"], picture.Parts.Select(p => p.Name));
        var (body, tail, smile) = (picture.Parts[0], picture.Parts[1], picture.Parts[2]);
        Assert.Equal((-1, 0, 0), (body.Parent, tail.Parent, smile.Parent));
        Assert.Equal(new Rect(-50, -40, 100, 80), picture.Sheet);
        // The sheet of 100 by 80 has its middle at 50,40, so the pivot 20,30 becomes 20 - 50 = -30
        // and 40 - 30 = 10.
        Assert.Equal(new Vector2(-30, 10), tail.Pivot);
        // Without a data-pivot the middle of the shape serves: the square moved to 50..70 and
        // 0..20 has it at 60,10, which becomes 10,30.
        Assert.Equal(new Vector2(10, 30), body.Pivot);
        Assert.Equal("Tail", tail.Notes["touch"]);
        // The end of an id names the layer, and a path without an id goes to "ink". Both outlines
        // of the tail share one layer. Depth counts on through the drawing in the order of
        // painting, so the body goes on with 3 although it is the first part.
        Assert.Equal([("paper", 0), ("outline", 1), ("ink", 2)], tail.Layers.Select(l => (l.Name, l.Depth)));
        Assert.Equal([("ink", 3)], body.Layers.Select(l => (l.Name, l.Depth)));
        Assert.False(smile.IsShown);
        // An opacity of 0.5 is 127.5 of 255 and is rounded up. A hidden group stays in the picture
        // with its shapes.
        Assert.Equal(new Color32(255, 0, 0, 128), smile.Layers[0].Shapes[0].Color);
    }

    /// <summary>
    /// A wrapper vanishes if it holds everything and has a name such as layer1 or g12. A loose path
    /// beside Ebene_1 keeps that group as a part, and the path itself goes into a part with an
    /// empty name, hence the leading space. The name toy is kept though it encloses everything as
    /// well.
    /// </summary>
    [Theory]
    [InlineData("<g id='layer1'><g id='g12'>", "</g></g>", "thing lid")]
    [InlineData("<g id='Ebene_1'>", "</g><path d='M0 0H9V9Z'/>", " Ebene_1 thing lid")]
    [InlineData("<g id='toy'>", "</g>", "toy thing lid")]
    public void A_layer_around_everything_is_no_part(string layer, string end, string parts) =>
        Assert.Equal(parts, string.Join(' ', Make($"{layer}<g id='thing'><path d='M0 0H9V9Z'/><g id='lid'><path d='M0 0H9V9Z'/></g></g>{end}").Parts.Select(p => p.Name)));

    [Fact]
    public void A_drawing_may_name_its_own_origin()
    {
        // The sheet text closes the viewBox and adds data-pivot to the svg element. Without it the
        // origin would be the middle of the sheet, 30,30, and the square would not lie around
        // zero.
        var points = Make("<path d='M-5 -5H5V5H-5Z'/>", "-20 -10 100 80' data-pivot='0,0").Parts[0].Layers[0].Shapes[0].Edges[0].Points;
        Assert.Equal(new Vector2(-5, -5), points.Aggregate(Vector2.Min), new NearlyEqual());
        Assert.Equal(new Vector2(5, 5), points.Aggregate(Vector2.Max), new NearlyEqual());
    }

    [Theory]
    [InlineData("<path fill='RED' d='m10-5.5.5.5l1e1 0a4 4 0 014 4z'/>")]
    [InlineData("<path fill='rgb(100%, 0%, 0%)' stroke='none' d='M0,0 9,0 9,9z'/>")]
    [InlineData("<rect fill='hsl(0 100% 50%)' width='50%' height='2mm' rx='auto' fill-opacity='100%'/>")]
    [InlineData("<path fill='red icc-color(x, 1, 0)' d='M0 0H9V9Z M1 1z'/>")]
    [InlineData("<g color='red'><path fill='currentColor' d='M0 0H9V9Z'/></g>")]
    [InlineData("<g fill='#f00'><path fill='inherit' stroke='transparent' d='M0 0H9V9Z'/></g>")]
    [InlineData("<path fill='url(#gone) #f00' d='M0 0H9V9Z'/>")]
    [InlineData("<path style='stroke:none;fill : #FF0000 /* no blu */; -x-fill:none;font-size:medium' d='M0 0H9V9Z'/>")]
    [InlineData("<path fill='red' style='fill:#f00;fill:color(display-p3 1 0 0)' d='M0 0H9V9Z'/>")]
    [InlineData("<style>.a{fill:#f00;stroke-width:2} .b{fill:url(#gone)}</style><switch><path class='a' d='M0 0H9V9Z'/></switch>")]
    [InlineData("<x:view fill='bright' xmlns:x='x'/><path x:fill='bright' xmlns:x='x' fill='red' d='M0 0H9V9Z'/>")]
    [InlineData("<defs><linearGradient id='g'><stop style='stop-color:#abc'/></linearGradient></defs><path fill='red' d='M0 0H9V9Z'/>")]
    public void What_drawing_programs_write_can_be_read(string svg) =>
        Assert.Equal(new Color32(255, 0, 0), Assert.Single(Make(svg).Parts.SelectMany(p => p.Layers).SelectMany(l => l.Shapes)).Color);

    /// <summary>
    /// The messages are given by their beginnings. A shape without an id is named by its element
    /// and a number, with its group before it, as in "head/path 1".
    /// </summary>
    [Theory]
    [InlineData("<g id='head'><path d=''/></g>", "head/path 1: the shape has no outline")]
    [InlineData("<path id='ear' d='rubbish'/>", "ear: the shape has no outline")]
    [InlineData("<linearGradient id='g'><stop stop-color='red'/><stop offset='1'/></linearGradient><path id='ear' fill='url(#g)' d='M0 0H9V9Z'/>", "ear: only plain colours")]
    [InlineData("<text>hello</text>", "text 1: draw it with plain paths")]
    [InlineData("<g id='a' opacity='0.5'><path d='M0 0H9V9Z'/></g>", "a: give the opacity to its shapes")]
    [InlineData("<clipPath id='c'><path d='M0 0H9V9Z'/></clipPath><path id='b' clip-path='url(#c)' d='M0 0H9V9Z'/>", "b: clips, masks")]
    [InlineData("<g id='a' data-pivot='12'><path d='M0 0H9V9Z'/></g>", "a: data-pivot=\"12\" is no point")]
    [InlineData("<g id='a' data-on='nobody'><path d='M0 0H9V9Z'/></g>", "a: data-on names 'nobody'")]
    [InlineData("<g id='a' data-on='b'><path d='M0 0H9V9Z'/></g><g id='b' data-on='a'><path d='M0 0H9V9Z'/></g>", "data-on leads back")]
    [InlineData("<g>", "This is no SVG drawing")]
    public void A_drawing_that_cannot_become_game_data_names_the_place(string svg, string message)
    {
        var mistake = Assert.Throws<ContentException>(() => Make(svg));
        // A circle of carriers may be reported at either of its parts, so the name is cut off
        // before comparing.
        Assert.StartsWith(message, mistake.Message.Replace("b: data-on leads", "data-on leads").Replace("a: data-on leads", "data-on leads"));
    }

    [Fact]
    public void Damaged_data_is_refused()
    {
        var data = VectorPictureMaker.Make(Read("<g id='a'><path d='M10 10H50V50H10Z'/></g>")).Write();
        // Cutting at every possible length proves that no read runs past the end unnoticed or
        // takes a half picture for a whole one.
        for (var length = 0; length < data.Length; length++)
            Assert.Throws<InvalidDataException>(() => VectorPicture.Read(data[..length]));
        Assert.Throws<InvalidDataException>(() => VectorPicture.Read([.. data, 0]));
        // This changes the array itself and so has to come last; the checks above work on copies.
        data[^1] = 200;
        Assert.Throws<InvalidDataException>(() => VectorPicture.Read(data));
    }

    private sealed class NearlyEqual : IEqualityComparer<Vector2>
    {
        public bool Equals(Vector2 a, Vector2 b) => Vector2.Distance(a, b) < 0.01f;
        /// <summary>
        /// Values that count as equal must have the same hash, and with a tolerance no finer hash
        /// can promise that.
        /// </summary>
        public int GetHashCode(Vector2 value) => 0;
    }
}
