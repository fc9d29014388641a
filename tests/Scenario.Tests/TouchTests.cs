using Vuro.ToolKit.LegacyInput;

namespace Vuro.ToolKit.Scenario.Tests;

public class TouchTests : ScriptTest
{
    private readonly SceneObject home;

    /// <summary>
    /// At the left "picture", 100 wide, whose left half is nearly clear; at the right "box", below it "knob" 100 higher, and
    /// "both" for the two boxes.
    /// </summary>
    public TouchTests()
    {
        var camera = new SceneObject("camera") { Tag = Camera.MainTag }.AddComponent<Camera>();
        camera.Transform.Position = new Vector3(0, 0, -100);
        camera.OrthographicSize = Screen.Height / 2f;
        home = new SceneObject("lesson");

        var picture = Make("picture", home, -200, 0);
        picture.Transform.LocalScale = new Vector3(100);
        picture.AddComponent<MeshFilter>().SharedMesh = new Mesh
        {
            Vertices = [new(-0.5f, -0.5f, 0), new(-0.5f, 0.5f, 0), new(0.5f, 0.5f, 0), new(0.5f, -0.5f, 0)],
            Triangles = [0, 1, 2, 0, 2, 3],
        };
        var texture = new Texture2D(2, 1) { Filter = TextureFilter.Point };
        texture.SetPixels32([new Color32(0, 0, 0, 100), new Color32(255, 255, 255)]);
        var shader = Shader.FromText("#pragma shader Test\n#pragma texture _MainTex white\n#pragma pass\n#pragma fragment\nvoid main() { result = tint; }");
        picture.AddComponent<MeshRenderer>().SharedMaterial = new Material(shader) { MainTexture = texture };

        var both = new SceneObject("both", home.Transform);
        both.AddComponent<SceneObjectGroup>().FilterChildren = true;
        var box = Make("box", both, 200, 0);
        box.AddComponent<BoxCollider2D>().Size = new Vector2(50);
        Make("knob", box, 0, 100).AddComponent<BoxCollider2D>().Size = new Vector2(50);
        _ = InputMT.Instance;
        Frames(1);
    }

    private static SceneObject Make(string name, SceneObject parent, float x, float y)
    {
        var made = new SceneObject(name, parent.Transform);
        made.Transform.LocalPosition = new Vector3(x, y, 0);
        return made;
    }

    [Theory]
    [InlineData("touch «picture»", -230, 0, "1")]
    [InlineData("touch «picture»", -260, 0, "0")]
    [InlineData("touch alpha=0.5 «picture»", -230, 0, "0")]
    [InlineData("touch alpha=0.5 «picture»", -180, 0, "1")]
    [InlineData("touch alpha=0 «picture»", -230, 0, "1")]
    [InlineData("touch «both/box»", 200, 100, "0")]
    [InlineData("touch all «both/box»", 200, 100, "1")]
    [InlineData("touch «both»", 200, 100, "1")]
    [InlineData("touch", 0, 300, "1")]
    [InlineData("touch «picture»\n\t; the left one", 0, 300, "0")]
    [InlineData("setactive 0 «both»\ntouch all «both/box»", 200, 0, "0")]
    [InlineData("touch «picture»\n\t«both/box»", 200, 0, "1")]
    [InlineData("touch var=a «picture»\n\tvar=touch «both/box»", 200, 0, "1")]
    [InlineData("touch var=a «picture»\n\tvar=touch «both/box»", -200, 0, "0")]
    public void A_press_is_noted_where_it_begins(string script, float x, float y, string expected)
    {
        var player = Make(script + "\nsay [touch]\nwait 0\n" + script.Split('\n')[^1].Replace("\t", "touch ") + "\nsay [touch]", home);
        Input.Feed(InputEvent.MouseButton(0, true, new Vector2(Screen.Width / 2f + x, Screen.Height / 2f + y)));
        player.InitOnStart = true;
        Frames(3);
        Assert.Equal($"{expected} 0", Said);
    }
}
