using Vuro.ToolKit.CrossPromotion.Service.Impl;

namespace Vuro.ToolKit.CrossPromotion.Runtime;

/// <summary>
/// A downloaded icon or banner, prepared once far from every camera. It is never shown itself: others get copies. The
/// template lies below the object of this component.
/// </summary>
public abstract class PromoTemplateOriginal : Behaviour
{
    private readonly List<SceneObject> copies = [];
    private PromoAnimationBehaviour? animationController;
    private SceneObject? templateRealRoot;

    /// <summary>What is copied; it sleeps once it is ready.</summary>
    public SceneObject? TemplateRealRoot => templateRealRoot ??= Transform.Children.Count > 0 ? Transform.Children[0].Object : null;

    public bool IsReady { get; private set; }

    /// <summary>There is a live copy.</summary>
    public bool IsActive => copies.Exists(static c => c.IsAlive);

    public abstract CrossPromoState PromoState { get; }
    public abstract PromoSettings PromoSettings { get; }
    protected abstract bool IsIcon { get; }
    protected abstract int BundleRevision { get; }
    protected abstract PromoAnimationSettings AnimationSettings { get; }

    /// <summary>Otherwise the one copy goes from hand to hand.</summary>
    protected abstract bool EnableMultipleCopies { get; }

    /// <summary>A copy that sleeps, at the top of the scene; none before the template is ready.</summary>
    public SceneObject? RequestTemplateCopy()
    {
        if (!IsReady || !TemplateRealRoot.IsAlive()) return null;
        copies.RemoveAll(static c => !c.IsAlive);
        if (!EnableMultipleCopies && copies.Count > 0) return copies[0];
        var copy = TemplateRealRoot.Copy();
        CrossUtils.SetParent(copy.Transform, null, TemplateRealRoot.Transform.Position, Vector3.One);
        copies.Add(copy);
        return copy;
    }

    public void DestroyCopy(SceneObject? copy)
    {
        if (copy == null) return;
        copies.Remove(copy);
        Destroy(copy);
    }

    public void DestroyAllCopies()
    {
        foreach (var copy in copies) Destroy(copy);
        copies.Clear();
    }

    /// <summary>Leaves them to whoever has them.</summary>
    public void ReleaseCopies() => copies.Clear();

    protected virtual void ChangeHierarchy() { }

    /// <summary>The template lies as it rests.</summary>
    protected virtual void ScaleTemplateAtStart() { }

    protected virtual void AddTouchComponents() { }

    protected override void Start()
    {
        ChangeHierarchy();
        animationController = TemplateRealRoot.IsAlive() ? CrossUtils.SafeAddComponent<PromoAnimationBehaviour>(TemplateRealRoot) : null;
        if (animationController == null)
        {
            EngineLog.Error($"{GetType().Name}: '{Object.Name}' cannot be animated and is not used. At {Time.Real}", this);
            return;
        }
        animationController.Init(BundleRevision, IsIcon, AnimationSettings, PromoState, PromoSettings);
        animationController.ResetToIdleAsync(() =>
        {
            ScaleTemplateAtStart();
            animationController.ResetToFirstFrameAsync(() =>
            {
                TemplateRealRoot!.SetActive(false);
                AddTouchComponents();
                IsReady = true;
            });
        });
    }
}
