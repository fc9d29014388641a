namespace Vuro.ToolKit.AssemblyBuilder.MarketingSettings.Normal.TouchEffect.Scripts;

/// <summary>Fades one part of a marker.</summary>
public sealed class MaterialAlphaChanger : Behaviour
{
    /// <summary>Shown in place of the material's own; none keeps that.</summary>
    public Texture? texture;

    public float alpha = 1;

    private readonly PropertyBlock props = new();
    private MeshRenderer? render;
    private Material? material;

    protected override void Start()
    {
        render = GetComponent<MeshRenderer>();
        material = render?.Material;
    }

    protected override void Update()
    {
        if (!material.IsAlive())
        {
            EngineLog.Error($"material to change alpha not found at {Object.GetFullName()}", this);
            EngineLog.Warning($"MaterialAlphaChanger material is null: {Object.GetFullName()}", this);
            Destroy(this);
            return;
        }
        if (texture.IsAlive()) props.SetTexture(ShaderProperty.MainTexture, texture);
        props.SetColor(ShaderProperty.Color, material.Color.WithAlpha(alpha));
        render!.SetPropertyBlock(props);
    }
}
