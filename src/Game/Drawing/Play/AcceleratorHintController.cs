namespace Game;

/// <summary>Explains tilting, at most three times in a run of the game, and no more once the child can do it.</summary>
public sealed class AcceleratorHintController : Component
{
    private const int MostShows = 3;

    /// <summary>The room for it in the panel.</summary>
    private static readonly Vector2 AnimalSize = new Vector2(290, 335) * WindowLayout.Pixel;

    private static int showCount;
    private static bool isAllDirectionUsed;

    public SceneObject hintTemplate = null!;
    public Transform parentForHint = null!;

    /// <summary>Where the animal runs in the template; its feet are there.</summary>
    public Transform? placeForAnimal;

    private bool isShowed, isUpMoved, isDownMoved, isLeftMoved, isRightMoved;

    static AcceleratorHintController() => StaticState.OnReset(static () => (showCount, isAllDirectionUsed) = (0, false));

    /// <summary>The panel, which goes when the child closes it; none when nothing has to be explained.</summary>
    public SceneObject? Show()
    {
        if (showCount >= MostShows || isShowed || isAllDirectionUsed) return null;
        showCount++;
        isShowed = true;
        return hintTemplate.Copy(parentForHint, active: true);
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
    public void CalculateDirection(Vector3 direction)
    {
        if (isAllDirectionUsed || showCount >= MostShows) return;
        if (isUpMoved && isDownMoved && isLeftMoved && isRightMoved) isAllDirectionUsed = true;
        else if (MathF.Abs(direction.X) <= MathF.Abs(direction.Y)) (direction.Y > 0 ? ref isUpMoved : ref isDownMoved) = true;
        else (direction.X > 0 ? ref isRightMoved : ref isLeftMoved) = true;
    }
}
