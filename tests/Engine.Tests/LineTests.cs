namespace Vuro.Engine.Tests;

public class LineTests : DrawingTest
{
    [Fact]
    public void Lines_bend_end_and_close()
    {
        var camera = new SceneObject("camera").AddComponent<Camera>();
        camera.OrthographicSize = 90;
        camera.Background = Color.White;
        camera.Transform.Position = new Vector3(0, 0, -10);
        Vector3[] zigzag = [new(0, 0, 0), new(30, 40, 0), new(60, 0, 0), new(60, 50, 0)];
        Make(-145, zigzag, 1, new Color(0.13f, 0.14f, 0.24f));
        var round = Make(-65, zigzag, 14, new Color(0.9f, 0.2f, 0.2f, 0.6f));
        (round.CornerVertices, round.CapVertices) = (6, 6);
        Make(25, zigzag, 14, new Color(0.2f, 0.6f, 0.9f, 0.6f));
        var loop = Make(105, [new(0, 0, 0), new(20, 40, 0), new(40, 0, 0)], 8, new Color(0.2f, 0.7f, 0.3f));
        (loop.IsLoop, loop.CornerVertices) = (true, 4);
        Frames(1);
        AssertLooksLike("lines");

        round.Points = [];
        Assert.Equal(0, round.DrawnMesh!.Triangles.Length);
        Frames(1);
        Assert.Empty(Logged);
    }

    private static LineRenderer Make(float x, Vector3[] points, float width, Color color)
    {
        var line = new SceneObject("line").AddComponent<LineRenderer>();
        line.SharedMaterial = new Material(Shader.Find("Sprites/Default"));
        line.Transform.Position = new Vector3(x, -20, 0);
        line.Points = points;
        (line.Width, line.Color) = (width, color);
        return line;
    }
}
