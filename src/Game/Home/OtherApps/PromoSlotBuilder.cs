using Vuro.ToolKit.AdvertisementService.Interfaces;
using Vuro.ToolKit.CrossPromotion.Utils;

namespace Game;

/// <summary>Builds the place for other apps at home, between the info button and the jar. It is there only where adverts are.</summary>
internal static class PromoSlotBuilder
{
    // From back to front.
    private const float IconDepth = 184, TagDepth = 172, TapeDepth = 170;

    private const float IconSize = 150;

    public static bool IsWanted => ServiceContainer.Project!.Resolve<IAdServiceStatus>().IsEnabled;

    public static PromoController Add(Transform parent)
    {
        var slot = new SceneObject("Other apps", parent);
        var container = new SceneObject("Icons", slot.Transform);
        container.Transform.Position = WindowLayout.ToWorld(198, 232, IconDepth);
        container.Transform.LocalEulerAngles = new Vector3(0, 0, 3);

        var promo = slot.AddComponent<PromoController>();
        var scale = IconSize * WindowLayout.Pixel / CrossConstants.IcoBaseSize.X;
        (promo.promoContainer, promo.LocalScale) = (container, new Vector3(scale, scale, 1));
        var tag = PaperTag.Add("Tag", container.Transform, "zuna/PROMO_NEW");
        tag.Transform.Position = WindowLayout.ToWorld(206, 320, TagDepth);
        tag.Transform.EulerAngles = new Vector3(0, 0, -2);
        promo.newAppText = tag.Object;
        var tape = WindowLayout.Build("Tape", container.Transform, "tape-sun", 194, 158, TapeDepth, 0.78f);
        tape.Transform.EulerAngles = new Vector3(0, 0, 6);
        return promo;
    }
}
