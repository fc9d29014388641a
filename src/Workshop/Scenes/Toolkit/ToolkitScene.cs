/*
 * Builds one of two pages, chosen by a static flag: either the small components, or the row, the
 * language demo, the bundle shell and the anchored squares. The button for the other page flips
 * the flag and loads the scene again, which leads back into Build. AddSheet makes the flat squares
 * and is open to other scenes too.
 */
using System.Numerics;
using Vuro.ToolKit.Legacy;
using Vuro.ToolKit.Painting.Packing;
using static Vuro.ToolKit.Legacy.AnchorWidget;

namespace Workshop;

/// <summary>The older toolkit at work on two pages: a row to scroll, things that follow the language, anchors and the bundle shell; and its small components.</summary>
public static class ToolkitScene
{
    private const float AnchorSize = 70;

    private static readonly Color Green = new(0.24f, 0.73f, 0.49f), Yellow = new(1, 0.78f, 0.23f);

    /// <summary>
    /// Static, because it has to outlive the reload that changes the page. The reset hook below
    /// sets it back to the first page.
    /// </summary>
    private static bool showsSmallThings;

    static ToolkitScene() => StaticState.OnReset(static () => showsSmallThings = false);

    public static void Build()
    {
        var interfaceCamera = WorkshopStage.Build();
        if (showsSmallThings)
        {
            SmallThings.Build(interfaceCamera);
            AddPageButton(ToolBar.Add(interfaceCamera));
            return;
        }
        ScrollerDemo.Build(interfaceCamera);
        LanguageDemo.Build();
        AddPageButton(ShellDemo.Build(interfaceCamera));
        foreach (var anchor in new[] { AnchorType.TopLeft, AnchorType.TopRight, AnchorType.LeftMidle, AnchorType.RightMidle, AnchorType.BottomRight })
            AddAnchored(anchor, null, Green);
        // The inner call runs first and makes the green square at the bottom left; the yellow one
        // then takes it as its neighbour.
        AddAnchored(AnchorType.RelativeLeft, AddAnchored(AnchorType.BottomLeft, null, Green), Yellow);
    }

    private static void AddPageButton(ToolBar bar) => bar.AddButton("Other page", Key.Right).OnClick.Add(static () =>
    {
        // Flipped before the load, as Build reads it when the scene is made anew.
        showsSmallThings = !showsSmallThings;
        Scenes.Load(Scenes.Active.BuildIndex);
    });

    /// <summary>A flat rectangle in the world.</summary>
    public static SceneObject AddSheet(string name, Transform? parent, Vector3 place, Vector2 size, Texture2D texture)
    {
        var sheet = new SceneObject(name, parent);
        sheet.Transform.LocalPosition = place;
        // Starting at minus half the size puts the middle on the object's origin: 70 units reach
        // from -35 to 35.
        sheet.AddComponent<MeshFilter>().SharedMesh = MeshPacker.MakeQuad(null, new Rect(-size / 2, size));
        sheet.AddComponent<MeshRenderer>().SharedMaterial = new Material(Shader.Find("Unlit/TintedTextureShader")) { MainTexture = texture };
        return sheet;
    }

    private static SceneObject AddAnchored(AnchorType anchor, SceneObject? beside, Color color)
    {
        var target = AddSheet(anchor.ToString(), null, default, new Vector2(AnchorSize), Texture2D.White);
        // AddSheet gives each sheet a new material, so this colours no other square.
        target.GetComponent<MeshRenderer>()!.SharedMaterial!.Color = color;
        var widget = target.AddComponent<AnchorWidget>();
        (widget.anchor, widget.relativeWidget) = (anchor, beside);
        return target;
    }
}
