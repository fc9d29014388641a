using System.Numerics;
using Game;
using Vuro.ToolKit.Legacy;
using Vuro.ToolKit.Painting.Packing;
using static Vuro.ToolKit.Legacy.AnchorWidget;

namespace Workshop;

/// <summary>The older toolkit at work: a row to scroll, things that follow the language, anchors, and the bundle shell.</summary>
public static class ToolkitScene
{
    private const float AnchorSize = 70;

    private static readonly Color Green = new(0.24f, 0.73f, 0.49f), Yellow = new(1, 0.78f, 0.23f);

    public static void Build()
    {
        var interfaceCamera = WorkshopStage.Build();
        ScrollerDemo.Build(interfaceCamera);
        LanguageDemo.Build();
        ShellDemo.Build(interfaceCamera);
        foreach (var anchor in new[] { AnchorType.TopLeft, AnchorType.TopRight, AnchorType.LeftMidle, AnchorType.RightMidle, AnchorType.BottomRight })
            AddAnchored(anchor, null, Green);
        AddAnchored(AnchorType.RelativeLeft, AddAnchored(AnchorType.BottomLeft, null, Green), Yellow);
    }

    /// <summary>A flat rectangle in the world.</summary>
    public static SceneObject AddSheet(string name, Transform? parent, Vector3 place, Vector2 size, Texture2D texture)
    {
        var sheet = new SceneObject(name, parent);
        sheet.Transform.LocalPosition = place;
        sheet.AddComponent<MeshFilter>().SharedMesh = MeshPacker.MakeQuad(null, new Rect(-size / 2, size));
        sheet.AddComponent<MeshRenderer>().SharedMaterial = new Material(Shader.Find("Unlit/TintedTextureShader")) { MainTexture = texture };
        return sheet;
    }

    private static SceneObject AddAnchored(AnchorType anchor, SceneObject? beside, Color color)
    {
        var target = AddSheet(anchor.ToString(), null, default, new Vector2(AnchorSize), Texture2D.White);
        target.GetComponent<MeshRenderer>()!.SharedMaterial!.Color = color;
        var widget = target.AddComponent<AnchorWidget>();
        (widget.anchor, widget.relativeWidget) = (anchor, beside);
        return target;
    }
}
