namespace Game;

/// <summary>Brings the animal that is on the screen into a panel, painted as the child painted it.</summary>
public sealed class PanelGuest : Behaviour
{
    /// <summary>As the drawings' layout counts it.</summary>
    public float scale;

    /// <summary>What it does, again and again; none lets it stand.</summary>
    public string gesture = "";

    private const float Pause = 2.5f;

    /// <summary>Nothing else would be seen of the fish above a panel than its back.</summary>
    private const float FishRise = 85 * WindowLayout.Pixel;

    /// <summary>It looks over the edge of the panel before it.</summary>
    public bool looksOver;

    private Animator animator = null!;
    private readonly List<(SceneObject Part, int Layer)> replaced = [];
    private float quiet = Pause - 0.5f;

    /// <summary>It takes the place of the animal on the home screen's easel.</summary>
    public bool IsOnEasel { get; private set; }

    protected override void Wake()
    {
        var all = Scenes.All<CharacterBehaviour>().ToList();
        if ((all.Find(c => c.Object.IsActiveInHierarchy) ?? all.FirstOrDefault()) is not { } animal) return;
        var copy = animal.Object.IsActiveInHierarchy ? animal.Animator.Object.Copy(Transform) : MakeAnew(animal);
        if (looksOver && animal.Object.IsActiveInHierarchy)
        {
            TakePlaceOf(animal.Animator.Object);
            IsOnEasel = animal.Object.GetComponentInParent<NavigatorModule>() is { ModuleType: NavigatorModule.NavigatorModuleType.Start };
        }
        copy.Transform.RecursiveSetLayer(Object.Layer);
        foreach (var collider in copy.GetComponentsInChildren<Collider2D>(includeInactive: true)) collider.Enabled = false;
        Destroy(copy.GetComponent<FigureSounds>());
        var isLow = looksOver && animal.RemoteSettingsIndex == ItemOrCharacterBehaviour.CharacterType.Fish;
        copy.Transform.LocalPosition = new Vector3(0, isLow ? FishRise : 0, 0);
        // Flat, so that it stays between what lies behind and in front of its place.
        copy.Transform.LocalScale = new Vector3(scale * WindowLayout.Pixel, scale * WindowLayout.Pixel, 0.001f);
        animator = copy.GetComponent<Animator>()!;
    }

    /// <summary>The panel has its size now, which may be another than that of the easel.</summary>
    protected override void Start()
    {
        if (!IsOnEasel) return;
        Transform.Position = WindowLayout.ToWorld(640, 470, Transform.Position.Z);
        Transform.LocalScale /= Transform.WorldScale.X;
    }

    protected override void Update()
    {
        if (gesture == "" || !animator.IsAlive()) return;
        quiet += Time.Delta;
        if (quiet < Pause) return;
        animator.SetTrigger(gesture);
        quiet = 0;
    }

    protected override void OnDestroy() => GiveBack();

    /// <summary>Goes at once, and whoever stood there is there again.</summary>
    public void Leave()
    {
        GiveBack();
        Destroy(Object);
    }

    private void GiveBack()
    {
        foreach (var (part, layer) in replaced)
            if (part.IsAlive)
                part.Layer = layer;
        replaced.Clear();
    }

    /// <summary>An animal that stands there already only lights up. It comes and leaves by no clip then.</summary>
    private void TakePlaceOf(SceneObject figure)
    {
        Object.Name = "Same place";
        // The panel before this one may still be leaving.
        foreach (var last in Scenes.All<PanelGuest>().Where(static g => g.replaced.Count > 0).ToList()) last.Leave();
        // It stays there, since the child may go on with it before the panel has left altogether.
        foreach (var part in figure.GetComponentsInChildren<Transform>(includeInactive: true))
        {
            replaced.Add((part.Object, part.Object.Layer));
            part.Object.Layer = GameLayers.Unseen;
        }
    }

    /// <summary>After a lesson, parts of it may be hidden.</summary>
    private SceneObject MakeAnew(CharacterBehaviour animal)
    {
        var whole = Resources.Load<SceneObject>(CharacterBuilder.PathOf(animal.RemoteSettingsIndex))!.Copy(Transform, active: true);
        var figure = whole.GetComponent<CharacterBehaviour>()!.Animator.Object;
        figure.Transform.SetParent(Transform);
        Destroy(whole);
        return figure;
    }
}
