namespace Vuro.ToolKit.Painting.Tests;

public class TemplatePreprocessorTests : EngineTest
{
    [Theory]
    [InlineData(60)]
    [InlineData(111)]
    [InlineData(256)]
    [InlineData(500)]
    public void A_drawing_has_the_same_areas_at_every_size(int size)
    {
        var divider = new DrawnPath("divider", new Vector2(-60, -80)).LineTo(new Vector2(-60, 80));
        var eye = Drawings.Circle("eye", new Vector2(40, 20), 25);
        var hole = Drawings.Circle("hole", new Vector2(0, -40), 20);
        var template = Drawings.Template([Drawings.Disc, hole], Drawings.Disc, divider, eye);
        var maps = new TemplatePreprocessor(2 * size, 2 * size, 0.5f, template, useMainThread: true).Maps;

        // The area around the eye has two edges.
        Assert.Equal((size, size, 4), (maps.Width, maps.Height, maps.Fillings!.Ranges.Length));
        int[] areas = [AreaAt(-85, 0), AreaAt(40, 20), AreaAt(0, 70), AreaAt(0, 70), AreaAt(40, -60)];
        Assert.Equal(3, areas.Distinct().Count());
        Assert.Equal(areas[2], areas[4]);
        Assert.Equal(-1, AreaAt(0, -40));
        Assert.Equal(-1, AreaAt(-60, 0));

        // Every line is one path, and its points know where they are along it.
        Assert.Equal(3, maps.ContourRanges.Length);
        var (first, last) = (maps.ContourRanges[0].Min, maps.ContourRanges[0].Max);
        Assert.Equal(0, maps.PathPointInfos[first].Time);
        Assert.InRange(maps.PathPointInfos[last].Time, 0.96f * Length(200 * MathF.PI), 1.04f * Length(200 * MathF.PI));
        var (x, y) = ToMap(100, 0);
        Assert.Equal(0, maps.ContourPoints[maps.Contours!.Indices[x, y] - 1].RangeIndex);
        var way = maps.Zone!.Distances[0, size / 2];
        Assert.InRange(way.X, 1, 0.1f * size);

        int AreaAt(float x, float y)
        {
            var (mapX, mapY) = ToMap(x, y);
            var index = maps.Fillings!.Indices[mapX, mapY];
            return (index & 1) != 0 ? maps.Fillings.Points[index >> 1].RangeIndex : -1;
        }

        (int X, int Y) ToMap(float x, float y)
        {
            var place = (new Vector2(x, y) - template.FinalRect.Min) / template.FinalRect.Size * size;
            return ((int)place.X, (int)place.Y);
        }

        float Length(float units) => units / template.FinalRect.Width * size;
    }

    [Fact]
    public void Areas_keep_their_numbers_at_every_size()
    {
        // Both halves reach down to almost the same height, and which one is lower depends on the pixels.
        var divider = new DrawnPath("divider", new Vector2(-6, 100)).LineTo(new Vector2(-6, -100));
        var template = Drawings.Template([Drawings.Disc], Drawings.Disc, divider);
        var firstStarts = Enumerable.Range(0, 16).Select(i =>
        {
            var size = 60 + 13 * i;
            var fillings = new TemplatePreprocessor(size, size, 1, template, useMainThread: true).Maps.Fillings!;
            Assert.Equal(2, fillings.Ranges.Length);
            return fillings.Points[fillings.Ranges[0].Min..fillings.Ranges[0].Max].Average(point => point.Origin.X) < size / 2f;
        });
        Assert.Single(firstStarts.Distinct());
    }

    [Fact]
    public void Holes_keep_their_numbers_at_every_size()
    {
        // Both eyes begin almost at the same height.
        var template = Drawings.Template([Drawings.Disc], Drawings.Disc, Drawings.Circle("left", new Vector2(-40, 0.4f), 25), Drawings.Circle("right", new Vector2(40, 0), 25));
        var orders = Enumerable.Range(0, 16).Select(i =>
        {
            var size = 90 + 13 * i;
            var fillings = new TemplatePreprocessor(size, size, 1, template, useMainThread: true).Maps.Fillings!;
            return string.Concat(fillings.Ranges.Select(range =>
            {
                var edge = fillings.Points[range.Min..range.Max];
                var (left, right) = (edge.Min(point => point.Origin.X), edge.Max(point => point.Origin.X));
                return right - left > 0.7f * size ? 'O' : left > size / 2 ? 'R' : 'L';
            }));
        });
        Assert.Equal(5, Assert.Single(orders.Distinct()).Length);
    }

    [Fact]
    public void Contour_points_move_with_the_mesh_wherever_they_lie()
    {
        var template = Sketch("......", ".####.", ".####.", "......");
        template.ContourPaths = Line(new Rect(0, 0, 6, 4), new Vector2(-2, 0.5f), new Vector2(3, 0.5f));
        var infos = Process(template).Contours!.PointInfos;
        Assert.True(infos.Length > 8);
        var vertices = template.FinalMesh!.Vertices.ToArray();
        var triangles = template.FinalMesh.Triangles.ToArray();
        foreach (var info in infos)
        {
            var (a, b, c) = (vertices[triangles[info.Triangle * 3]], vertices[triangles[info.Triangle * 3 + 1]], vertices[triangles[info.Triangle * 3 + 2]]);
            var place = a + (b - a) * info.Barycentric1 + (c - a) * info.Barycentric2;
            Assert.InRange(Vector2.Distance(new Vector2(place.X, place.Y), info.Position), 0, 0.001f);
        }
    }

    [Fact]
    public void The_first_area_is_one_area_also_with_a_slanted_start()
    {
        var maps = Process(Sketch(
            "........",
            "..##....",
            "...###..",
            "....##..",
            "........",
            ".##.....",
            "........"));
        Assert.Equal([(0, 6), (7, 8)], maps.Fillings!.Ranges.Select(range => ((int)range.Min, (int)range.Max)));
        Assert.All(maps.Fillings.Points.Take(7), point => Assert.Equal(0, point.RangeIndex));
    }

    [Fact]
    public void Areas_at_the_border_keep_valid_indices()
    {
        foreach (var template in new[] { Sketch("###.", "##..", "....", "..##"), Sketch("####", "####"), Sketch("#"), Sketch("....", "....") })
        {
            var fillings = Process(template).Fillings!;
            Assert.All(fillings.Indices.Pixels, index => Assert.InRange(index >> 1, 0, Math.Max(fillings.Points.Length - 1, 0)));
        }
    }

    [Fact]
    public void Templates_without_lines_or_zone_still_get_all_their_maps()
    {
        var blank = Sketch("....", "....");
        blank.ContourPaths = Line(new Rect(0, 0, 4, 2), new Vector2(0.3f), new Vector2(0.7f));
        foreach (var template in new[] { blank, Sketch("..##", "...."), new PaintableTemplate() })
        {
            var maps = Process(template);
            Assert.True(maps is { Zone: not null, Triangles: not null, Contours: not null, Fillings: not null });
        }
    }

    [Fact]
    public void Where_triangles_overlap_the_first_one_counts()
    {
        var template = Sketch("####", "####", "####", "####");
        Vector2[] corners = [new(0, 0), new(0, 1), new(1, 1), new(1, 0)];
        template.FinalMesh = new Mesh
        {
            Vertices = Array.ConvertAll(corners, corner => new Vector3(corner * 4, 0)),
            Uv0 = corners,
            Triangles = [0, 1, 2, 0, 2, 3, 0, 1, 3, 1, 2, 3],
        };
        Assert.Equal<ushort>([1, 2], Process(template).Triangles!.Indices.Pixels.Distinct().Order());
    }

    [Fact]
    public void A_worker_hands_over_the_maps()
    {
        var maps = new TemplatePreprocessor(64, 64, 1, Drawings.Template([Drawings.Disc], Drawings.Disc), useMainThread: false).Maps;
        Assert.True(SpinWait.SpinUntil(() => maps.Fillings != null, TimeSpan.FromSeconds(20)));
        Assert.True(maps is { Zone: not null, Triangles: not null, Contours: not null, HasFailed: false });
        Assert.Empty(Logged);
    }

    private TemplateMaps Process(PaintableTemplate template)
    {
        var texture = template.FinalTexture;
        var maps = new TemplatePreprocessor(texture?.Width ?? 8, texture?.Height ?? 8, 1, template, useMainThread: true).Maps;
        Assert.Empty(Logged);
        return maps;
    }

    /// <summary>A template with one texel for each character, '#' being paper to fill; the first text is the bottom row.</summary>
    private static PaintableTemplate Sketch(params string[] rows)
    {
        var (width, height) = (rows[0].Length, rows.Length);
        var texture = new Texture2D(width, height, TextureFormat.RGB24);
        for (var y = 0; y < height; y++)
            for (var x = 0; x < width; x++) texture.SetPixel(x, y, rows[y][x] == '#' ? Color.White : Color.Black);
        var rect = new Rect(0, 0, width, height);
        return new PaintableTemplate
        {
            FinalRect = rect,
            FinalMesh = MeshPacker.MakeQuad(null, rect),
            FinalTexture = texture,
            ContourRadius = 1,
            ContourPaths = new ContourPaths(rect),
        };
    }

    private static ContourPaths Line(Rect rect, Vector2 from, Vector2 to)
    {
        var paths = new ContourPaths(rect);
        var (start, end) = (paths.Add(from, search: false), paths.Add(to, search: false));
        paths.Add(start, end, from - start.Position, to - end.Position);
        return paths;
    }
}
