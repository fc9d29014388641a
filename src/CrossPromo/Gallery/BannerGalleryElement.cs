using Vuro.ToolKit.StandardMenus;

namespace Vuro.ToolKit.CrossPromotion.Gallery;

/// <summary>One of the gallery's controls, drawn by the game at any size. One that the game does not have does nothing.</summary>
internal sealed class BannerGalleryElement
{
    private readonly SceneObject? target;
    private readonly Bounds bounds;
    private readonly BoxCollider2D? collider;
    private readonly BannerGalleryOpacityManager? opacityManager;

    /// <param name="control">Is moved below the parent, and off at first.</param>
    public BannerGalleryElement(Transform? control, Transform parent)
    {
        if (control == null) return;
        target = control.Object;
        control.ResetToParent(parent, new Vector3(0, 0, control.LocalPosition.Z));
        bounds = MeasureFrom(control);
        Widget = target.GetComponentInChildren<ButtonWidget>(includeInactive: true);
        collider = Widget?.GetComponent<BoxCollider2D>();
        if (Widget != null) Widget.Touched += _ => Touched.Raise();
        opacityManager = new(target.GetComponentsInChildren<Renderer>(includeInactive: true));
        target.SetActive(false);
    }

    public event Action? Touched;

    public ButtonWidget? Widget { get; }

    /// <summary>What moves when the control is animated.</summary>
    public Transform? Carrier => target?.GetComponentInChildren<ClipAnimation>(includeInactive: true)?.Transform ?? target?.Transform;

    public bool Enabled { set => target?.SetActive(value); }

    /// <summary>In place of the depth with which it was drawn.</summary>
    public float Depth { set => target?.Transform.LocalPosition = target.Transform.LocalPosition with { Z = value }; }

    public float Opacity { set => opacityManager?.SetOpacity(value); }

    /// <summary>Its height for a width of 1.</summary>
    public float Proportion => bounds.Extents.X > 0 ? bounds.Extents.Y / bounds.Extents.X : 1;

    /// <summary>Puts it into the middle of a cell, all of which takes its touches.</summary>
    /// <param name="stretches">Fills the cell, whatever becomes of its proportions.</param>
    public void Display(Rect cell, bool stretches = false)
    {
        if (!target.IsAlive() || bounds.Extents.X <= 0 || bounds.Extents.Y <= 0) return;
        var scale = cell.Size / new Vector2(bounds.Size.X, bounds.Size.Y);
        if (!stretches) scale = new Vector2(MathF.Min(scale.X, scale.Y));
        var place = cell.Center - new Vector2(bounds.Center.X, bounds.Center.Y) * scale;
        target.Transform.LocalPosition = new Vector3(place, target.Transform.LocalPosition.Z);
        target.Transform.LocalScale = new Vector3(scale, BannerGalleryCopy.Thickness / MathF.Max(bounds.Size.Z, 1));
        if (collider == null || scale.X <= 0 || scale.Y <= 0) return;
        collider.Offset = (cell.Center - place) / scale;
        collider.Size = cell.Size / scale;
    }

    private static Bounds MeasureFrom(Transform control)
    {
        Bounds? all = null;
        foreach (var renderer in control.Object.GetComponentsInChildren<Renderer>(includeInactive: true))
        {
            var own = renderer.LocalBounds.Transformed(renderer.Transform.LocalToWorld * control.WorldToLocal);
            if (all is { } before) own.Encapsulate(before);
            all = own;
        }
        return all ?? default;
    }
}

/// <summary>Makes a thing with several renderers transparent as a whole, and leaves their materials alone.</summary>
internal sealed class BannerGalleryOpacityManager(IReadOnlyList<Renderer> renderers)
{
    private static readonly ShaderProperty AlphaID = "_Alpha";

    private readonly PropertyBlock values = new();

    public void SetOpacity(float opacity)
    {
        foreach (var renderer in renderers)
        {
            if (!renderer.IsAlive || renderer.SharedMaterial is not { } material) continue;
            renderer.GetPropertyBlock(values);
            if (material.HasProperty(AlphaID)) values.SetFloat(AlphaID, opacity);
            else if (material.HasProperty(ShaderProperty.Color))
                values.SetVector(ShaderProperty.Color, (renderer.HasPropertyBlock ? values : (IShaderProperties)material).GetVector(ShaderProperty.Color) with { W = opacity });
            else continue;
            renderer.SetPropertyBlock(values);
        }
    }
}
