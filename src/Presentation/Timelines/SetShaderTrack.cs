namespace Vuro.Drawing.TimelineExtensions;

/// <summary>Draws its object with other shaders for a while.</summary>
public sealed class SetShaderTrack : TimelineTrack<SetShaderClip>;

/// <summary>One shader, by its name.</summary>
public sealed class SetShaderClip : TimelineClip
{
    public Shader? Shader;

    protected override TimelineBehaviour CreateBehaviour(TimelineGraph graph, SceneObject owner) => new SetShaderBehaviour { Shader = Shader };
}

/// <summary>Swaps the shader of the object's own material and puts the old one back.</summary>
public sealed class SetShaderBehaviour : TimelineBehaviour
{
    public Shader? Shader;
    private Shader? cachedShader;
    private Material? targetMaterial;

    protected override void OnClipFrame(in TimelineFrame frame)
    {
        if (targetMaterial != null || frame.Binding?.GetComponent<Renderer>()?.Material is not { } material) return;
        targetMaterial = material;
        cachedShader = material.Shader;
        material.Shader = Shader;
    }

    protected override void OnClipStop(in TimelineFrame frame)
    {
        if (targetMaterial is { IsAlive: true }) targetMaterial.Shader = cachedShader;
        targetMaterial = null;
    }
}
