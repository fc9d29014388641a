namespace Game;

/// <summary>Explains tilting, at most three times in a run of the game, and never to a child that has tilted before.</summary>
public sealed class AcceleratorHintController : Component
{
    private const int MostShows = 3;

    /// <summary>Seconds.</summary>
    private const float CloseTime = 0.15f;

    /// <summary>Between the panel and whatever it must not hide, and between the places that are tried for it.</summary>
    private const float Distance = 24 * WindowLayout.Pixel;

    private static readonly float[] Scales = [1, 0.85f, 0.7f];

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

    /// <summary>Whether tilting is still to be explained.</summary>
    public bool IsNeeded => showCount < MostShows && !isShowed && !IsKnown;

    /// <summary>The panel, which goes when the child closes it; none when nothing has to be explained.</summary>
    public SceneObject? Show()
    {
        if (!IsNeeded) return null;
        showCount++;
        isShowed = true;
        return hintTemplate.Copy(parentForHint, active: true);
    }

    /// <summary>Moves the panel's place to where it hides neither these things nor a button: as large and as near to its usual place as can be.</summary>
    /// <returns>False when there is no such place for the time being.</returns>
    public bool FindRoom(params SceneObject[] things)
    {
        var canvas = parentForHint.Object.GetComponentInParent<Canvas>()!;
        if (Camera.Main is not { } main || canvas.Camera is not { } own) return false;
        var (growth, middle) = (own.OrthographicSize / main.OrthographicSize, own.Transform.Position);
        var taken = canvas.Object.GetComponentsInChildren<Collider2D>().ConvertAll(c => c.Bounds.ToRect());
        foreach (var box in things.SelectMany(t => t.GetComponentsInChildren<Renderer>()).Select(r => r.Bounds))
            taken.Add(new Bounds((box.Center - main.Transform.Position) * growth + middle, box.Size * growth).ToRect());

        var (usual, size) = (parentForHint.Position, parentForHint.TransformVector(hintTemplate.GetComponent<RectTransform>()!.Size.To3D()).To2D());
        foreach (var scale in Scales)
        {
            var room = size * scale + new Vector2(2 * Distance);
            var beside = usual.X - middle.X + (1 - scale) * size.X / 2;
            for (var away = 0f; away < own.OrthographicSize; away += Distance)
                foreach (var (x, y) in new[] { (beside, -away), (-beside, -away), (beside, away), (-beside, away) })
                {
                    var place = new Vector2(middle.X + x, usual.Y + y);
                    if (MathF.Abs(place.Y - middle.Y) + room.Y / 2 > own.OrthographicSize || taken.Exists(new Rect(place - room / 2, room).Overlaps)) continue;
                    parentForHint.Position = new Vector3(place, usual.Z);
                    parentForHint.LocalScale *= new Vector3(scale, scale, 1);
                    return true;
                }
        }
        return false;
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
