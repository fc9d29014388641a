using Vuro.ToolKit.CrossPromotion.Runtime;

namespace Vuro.ToolKit.CrossPromotion.Gallery;

/// <summary>The gallery's own copy of an icon or a banner. It ends its intro and then moves only while it is in the picture.</summary>
internal sealed class BannerGalleryCopy
{
    /// <summary>Between two things of the gallery there is one unit.</summary>
    public const float Thickness = 0.5f;

    private readonly SceneObject container;
    private readonly Bounds box;
    private readonly float depth;
    private readonly PromoAnimationBehaviour? animation;
    private readonly List<ClipAnimation> players;
    private double introEnd;

    public BannerGalleryCopy(string name, Transform parent, PromoTemplateOriginal original, Bounds box, float depth)
    {
        (this.box, this.depth) = (box, depth);
        container = new SceneObject(name, parent);
        container.SetActive(false);
        // The original sleeps, and so does the copy until it is complete.
        Root = original.TemplateRealRoot!.Copy(container.Transform);
        Root.Transform.ResetToParent(container.Transform);
        Root.Transform.LocalScale = new Vector3(1, 1, Thickness / MathF.Max(MathF.Max(MathF.Abs(box.Min.Z), MathF.Abs(box.Max.Z)), MathF.Max(box.Size.Z, 1)));
        container.Transform.RecursiveSetLayer(parent.Object.Layer);
        players = Root.GetComponentsInChildren<ClipAnimation>(includeInactive: true);
        animation = Root.GetComponentInChildren<PromoAnimationBehaviour>(includeInactive: true);
        animation?.Init(original.PromoState, original.PromoSettings);
    }

    public SceneObject Root { get; }

    public bool IsVisible { get; private set; }

    /// <summary>A box around the places of all that is in a template, from its origin.</summary>
    public static Bounds Measure(SceneObject template)
    {
        var origin = template.Transform.Position;
        var box = new Bounds(Vector3.Zero, Vector3.Zero);
        foreach (var part in template.GetComponentsInChildren<Transform>(includeInactive: true)) box.Encapsulate(part.Position - origin);
        return box;
    }

    /// <summary>Keeps touches on the picture from what lies behind it.</summary>
    public void TakeTouches()
    {
        var area = new SceneObject("Area", container.Transform) { Layer = container.Layer };
        area.Transform.LocalPosition = new Vector3(0, 0, 2 * Thickness);
        var collider = area.AddComponent<BoxCollider2D>();
        (collider.Offset, collider.Size) = (new Vector2(box.Center.X, box.Center.Y), new Vector2(box.Size.X, box.Size.Y));
    }

    /// <summary>Puts something of the game's own behind the picture, which moves along with it.</summary>
    public BannerGalleryElement AddBackdrop(SceneObject original)
    {
        var backdrop = new BannerGalleryElement(original.Copy().Transform, container.Transform);
        backdrop.Display(new Rect(box.Min.X, box.Min.Y, box.Size.X, box.Size.Y), stretches: true);
        backdrop.Depth = 2 * Thickness;
        backdrop.Enabled = true;
        Root.Transform.SetParent(backdrop.Carrier);
        return backdrop;
    }

    public void Show(bool mayAnimate)
    {
        container.SetActive(true);
        Root.SetActive(true);
        container.Transform.LocalScale = Vector3.Zero;
        if (animation == null) return;
        animation.RefreshSettings();
        introEnd = Time.Now + animation.GetIntroClipLength();
        if (mayAnimate) animation.PlayAnimationSequence();
        else animation.ResetToIdleAsync(static () => { });
    }

    /// <summary>Fits it into the middle of a cell.</summary>
    /// <param name="offset">Moves it as far as the cell has room.</param>
    public void Display(Rect screen, Rect cell, Vector2 offset)
    {
        if (!container.IsAlive) return;
        var size = new Vector2(box.Size.X, box.Size.Y);
        var scale = MathF.Max(MathF.Min(cell.Width / size.X, cell.Height / size.Y), 0);
        var room = Vector2.Max((cell.Size - size * scale) / 2, Vector2.Zero);
        var center = cell.Center + Vector2.Clamp(offset, -room, room);
        var place = center - new Vector2(box.Center.X, box.Center.Y) * scale;
        if (!float.IsFinite(place.X + place.Y + scale))
        {
            EngineLog.Error($"Non-finite values in BannerGalleryItem.Display(): {container.Transform.Parent?.Object.Name}, {box}, {cell}, {offset}", container);
            (place, scale) = (default, 0);
        }
        container.Transform.LocalPosition = new Vector3(place, depth);
        container.Transform.LocalScale = new Vector3(scale, scale, 1);
        IsVisible = scale > 0 && new Rect(center - size * scale / 2, size * scale).Overlaps(screen);
        foreach (var player in players) player.Enabled = IsVisible || Time.Now < introEnd;
    }
}
