/*
 * Ties the copy's renderer to that of the original. Initialize must run before the first Update,
 * since Update destroys this behaviour while inited is false. After that each Update compares the
 * original's enabled state with the last one seen and acts only on a change.
 */
namespace Vuro.ToolKit.Scenario.Commands.Utils;

/// <summary>Shows and hides a copy along with its original. It begins unseen, and takes over the original's look at the first change.</summary>
public sealed class CloneBDerivativeController : Behaviour
{
    private const string ShaderName = "VuroUber/RGB+A/TC/Blend: Alpha";

    /// <summary>
    /// sourceRenderer is the copy's own renderer, and distanceRenderer is that of the original.
    /// </summary>
    public Renderer? sourceRenderer, distanceRenderer;
    private Material? unseen;
    private bool inited, lastState;

    public void Initialize(SceneObject template)
    {
        distanceRenderer = template.GetComponent<Renderer>();
        sourceRenderer = GetComponent<Renderer>();
        if (sourceRenderer.IsAlive() && distanceRenderer.IsAlive())
        {
            unseen = new Material(Shader.Find(ShaderName)) { Color = Color.White.WithAlpha(0) };
            sourceRenderer.SharedMaterials = [unseen, .. sourceRenderer.SharedMaterials.Reverse()];
            inited = lastState = true;
        }
        // Settles the state at once: an original that is already hidden hides the copy now, and a
        // missing renderer removes this behaviour.
        Update();
    }

    protected override void Update()
    {
        if (!inited || !sourceRenderer.IsAlive() || !distanceRenderer.IsAlive())
        {
            Destroy(this);
            return;
        }
        if (distanceRenderer.Enabled == lastState) return;
        lastState = !lastState;
        sourceRenderer.Enabled = lastState;
        sourceRenderer.SharedMaterial = distanceRenderer.SharedMaterial;
    }

    protected override void OnDestroy() => unseen.Dispose();
}
