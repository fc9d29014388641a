namespace Game;

/// <summary>Explains tilting, at most three times in a run of the game, and never to a child that has tilted before.</summary>
public sealed class AcceleratorHintController : Component
{
    private const int MostShows = 3;

    /// <summary>Seconds.</summary>
    private const float CloseTime = 0.15f;

    /// <summary>The room for it in the panel.</summary>
    private static readonly Vector2 AnimalSize = new Vector2(290, 335) * WindowLayout.Pixel;

    private static int showCount;

    public SceneObject hintTemplate = null!;
    public Transform parentForHint = null!;

    /// <summary>Where the animal runs in the template; its feet are there.</summary>
    public Transform? placeForAnimal;

    private bool isShowed;

    static AcceleratorHintController() => StaticState.OnReset(static () => (showCount, IsKnown) = (0, false));

    /// <summary>Tilting has moved the animal.</summary>
    public static bool IsKnown { get; private set; }

    /// <summary>The panel, which goes when the child closes it; none when nothing has to be explained.</summary>
    public SceneObject? Show()
    {
        if (showCount >= MostShows || isShowed || IsKnown) return null;
        showCount++;
        isShowed = true;
        return hintTemplate.Copy(parentForHint, active: true);
    }

    public static void Close(SceneObject? panel)
    {
        if (panel.IsAlive()) Tweens.Scale(panel.Transform, new Vector3(0, 0, 1), CloseTime, () => Destroy(panel));
    }

    /// <summary>Lets the child's own animal run in the panel.</summary>
    public void ShowAnimal(SceneObject panel, CharacterBehaviour character)
    {
        if (placeForAnimal == null || panel.Transform.FindBelow(placeForAnimal.Object.Name) is not { } place) return;
        var animal = character.Animator.Object.Copy(place);
        var room = AnimalSize / animal.GetComponent<Figure>()!.Sheet.Size;
        var scale = MathF.Min(room.X, room.Y);
        animal.Transform.LocalPosition = Vector3.Zero;
        animal.Transform.LocalScale = new Vector3(scale * character.GetFlipX(), scale, 0.01f);
        // It is a picture: taps are for the panel, and its steps are not heard.
        foreach (var collider in animal.GetComponentsInChildren<Collider2D>(includeInactive: true)) collider.Enabled = false;
        foreach (var part in animal.GetComponentsInChildren<Transform>(includeInactive: true)) part.Object.Layer = panel.Layer;
        Destroy(animal.GetComponent<FigureSounds>());
        animal.GetComponent<Animator>()!.SetBool("Run", true);
    }

    /// <summary>Called for every step that tilting moves the animal.</summary>
    public void CalculateDirection(Vector3 direction) => IsKnown |= direction != default;
}
