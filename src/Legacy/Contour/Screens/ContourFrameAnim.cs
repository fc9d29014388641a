using Vuro.ToolKit.AnimatorsTools;

namespace Vuro.ToolKit.LegacyDrawing;

/// <summary>Lets a painted part blink or speak: it shows other pictures of the part, in the colour that the child gave it.</summary>
public sealed class ContourFrameAnim : Behaviour, IAssetHolder
{
    public Renderer? rndr;
    public ContourDrawable? drawable;

    /// <summary>Clips set its number; this component shows the picture in its place.</summary>
    public VrAnimReplaceTextures? tex_replacer;

    private Material? default_mat;
    private Texture? default_tex;
    private int current_frame = -1;

    /// <summary>With what the picture is shown; none while the part has its usual look.</summary>
    private Material? shown;

    /// <summary>Shows the picture of that number; one that the part does not have means its usual look.</summary>
    public void ReplaceTexture(int index)
    {
        if (Enabled) Show(index);
    }

    private void Show(int index)
    {
        if (index == current_frame) return;
        if (tex_replacer.IsAlive()) tex_replacer.activeTextureIndex = index;
        current_frame = index;
        if (!drawable.IsAlive() || !rndr.IsAlive() || drawable.deriv_info is not { } info) return;

        // Whoever paints the part gives it another look, also while a picture is shown.
        if (rndr.SharedMaterial is var present && present != shown) (default_mat, default_tex) = (present, present?.MainTexture);
        bool isUsual;
        if (info.UseSource)
        {
            var texture = SafeGet(tex_replacer?.textures, index, default_tex) ?? default_tex;
            OwnMaterial?.MainTexture = texture;
            isUsual = texture == default_tex;
        }
        else
        {
            rndr.SharedMaterial = SafeGet(info.DstFrames, index, default_mat);
            isUsual = rndr.SharedMaterial == default_mat;
        }
        if (rndr.SharedMaterial is { } material && material.HasProperty(ShaderProperty.Color))
        {
            var color = (isUsual ? Color.White : (Color)drawable.AverageColor).WithAlpha(material.Color.A);
            // A copy would no longer fade with the part.
            if (color != material.Color) OwnMaterial!.Color = color;
        }
        shown = isUsual ? null : rndr.SharedMaterial;
    }

    public void AE_ReplaceTexture(int index, SceneObject target)
    {
        if (target == Object) ReplaceTexture(index);
    }

    public static T? SafeGet<T>(IReadOnlyList<T>? list, int index, T? fallback) =>
        list != null && index >= 0 && index < list.Count ? list[index] : fallback;

    protected override void OnEnable()
    {
        FindParts();
        MessageBus.Subscribe<int, SceneObject>(VrAnimReplaceTextures.ReplaceTextureEvent, AE_ReplaceTexture);
    }

    protected override void Start() => FindParts();

    protected override void Update()
    {
        if (!tex_replacer.IsAlive()) return;
        tex_replacer.Enabled = false;
        ReplaceTexture((int)tex_replacer.activeTextureIndex);
    }

    protected override void OnDisable()
    {
        MessageBus.Unsubscribe<int, SceneObject>(VrAnimReplaceTextures.ReplaceTextureEvent, AE_ReplaceTexture);
        Show(-1);
    }

    IEnumerable<EngineObject?> IAssetHolder.HeldAssets => [default_mat, default_tex];

    private Material? OwnMaterial => RuntimeAssets.MarkGC(rndr!.Material);

    private void FindParts()
    {
        (default_mat, default_tex, shown) = (null, null, null);
        if (!rndr.IsAlive()) rndr = GetComponent<Renderer>();
        if (!drawable.IsAlive()) drawable = GetComponent<ContourDrawable>();
        if (!tex_replacer.IsAlive()) tex_replacer = GetComponent<VrAnimReplaceTextures>();
    }
}
