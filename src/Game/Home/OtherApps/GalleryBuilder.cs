using Vuro.ToolKit.StandardMenus;

namespace Game;

/// <summary>Builds the controls of the gallery of other apps. The gallery itself says where they go, and how large they are.</summary>
internal static class GalleryBuilder
{
    // From back to front; icons and banners lie between 0 and 1.
    private const float PageDepth = 5, LineDepth = 4, GlowDepth = 3, ButtonDepth = -1;

    /// <summary>They stand before the whole home screen, but behind the question for grown-ups.</summary>
    public static void RegisterTemplates()
    {
        Resources.RegisterTemplate("UI/CrossPromotion_Gallery_Elements", Build);
        // Shows developers which store an icon came from; a remote value asks for it.
        Resources.RegisterTemplate("UI/bundleServerMark", static () => WindowLayout.Load("disc").Build("Store"));
    }

    private static SceneObject Build()
    {
        var root = new SceneObject("Gallery");
        AddPage(root.Transform);
        AddPicture("Back_Line", "strip", root.Transform, LineDepth);
        AddPicture("Back_Glow", "chosen-sun", root.Transform, GlowDepth);
        AddButton("Close_Button", "button-close", root.Transform);
        AddButton("Arrow_Left", "button-previous", root.Transform);
        AddButton("Arrow_Right", "button-next", root.Transform);
        PaperTag.Add("AdAlert", root.Transform, "zuna/PROMO_AD").Transform.LocalPosition = new Vector3(0, 0, ButtonDepth);
        root.Transform.RecursiveSetLayer(GameLayers.Menus);
        return root;
    }

    private static void AddPage(Transform parent)
    {
        var page = new SceneObject("Background", parent);
        page.Transform.LocalPosition = new Vector3(0, 0, PageDepth);
        var white = page.AddComponent<Picture>();
        (white.TakesPointers, white.RectTransform.Size) = (false, new Vector2(100));
        page.AddComponent<BoxCollider2D>();
        var button = page.AddComponent<ButtonWidget>();
        (button.widgetSettings.isTouchEffect, button.widgetSettings.isAudioEffect) = (false, false);
        button.widgetSettings.touchEffect.selectedScale = Vector3.One;
    }

    private static SceneObject AddPicture(string name, string drawing, Transform parent, float depth)
    {
        var picture = WindowLayout.Load(drawing).Build(name, parent);
        picture.Transform.LocalPosition = new Vector3(0, 0, depth);
        return picture;
    }

    /// <summary>The gallery moves the button, and touches move the picture in it.</summary>
    private static void AddButton(string name, string drawing, Transform parent)
    {
        var place = new SceneObject(name, parent);
        place.Transform.LocalPosition = new Vector3(0, 0, ButtonDepth);
        place.AddComponent<BoxCollider2D>();
        var button = place.AddComponent<ButtonWidget>();
        button.widgetSettings.widget = AddPicture("Picture", drawing, place.Transform, 0);
        ScreenKit.ActOnRelease(button.widgetSettings);
    }
}
