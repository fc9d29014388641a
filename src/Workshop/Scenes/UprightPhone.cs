using System.Numerics;
using Game;
using Vuro.ToolKit.CrossPromotion.Service.Impl;

namespace Workshop;

/// <summary>Gives the gallery an upright part of the window for its screen, for as long as this is there.</summary>
public sealed class UprightPhone : Component
{
    private const float Aspect = 9 / 16f;

    private static readonly Color Desk = new(0xE8 / 255f, 0xF3 / 255f, 0xF0 / 255f);

    private SceneObject curtains = null!;

    public static UprightPhone Add(BannerGallery gallery)
    {
        // It shows nothing: the camera of the menus sees the same place at the same size.
        var camera = GameCameras.Add("Upright phone", 2.5f, CameraClear.Depth, 0);
        var (height, width) = (Screen.Height, Aspect * Screen.Height);
        camera.Viewport = new Rect((1 - width / Screen.Width) / 2, 0, width / Screen.Width, 1);
        camera.OrthographicSize = Camera.Main!.OrthographicSize;
        gallery.MainCamera = camera;
        var phone = camera.Object.AddComponent<UprightPhone>();
        phone.curtains = new SceneObject("Curtains", gallery.Transform);
        foreach (var x in new[] { -width, 2 * width })
        {
            var curtain = new SceneObject("Curtain", phone.curtains.Transform) { Layer = GameLayers.Menus }.AddComponent<Picture>();
            (curtain.Color, curtain.TakesPointers, curtain.RectTransform.Size) = (Desk, false, new Vector2(2 * width, height));
            curtain.Transform.LocalPosition = new Vector3(x, height / 2f, -3);
        }
        return phone;
    }

    protected override void OnDestroy() => Destroy(curtains);
}
