namespace Game;

/// <summary>What many screens ask of an animal or an item.</summary>
public static class SomeUtils
{
    private const float SmallestExtents = 0.3f;

    /// <summary>Whether any part that shows has been painted.</summary>
    public static bool IsCharacterPainted(SceneObject? character) =>
        character.IsAlive() && character.GetComponentsInChildren<PaintableObject>().Exists(p => p.Sketch is { IsPainted: true });

    /// <summary>The box around all that shows, in the world. Turned parts fill less than the box around them.</summary>
    public static Bounds GetObjectRenderersBoundsWithRotation(SceneObject target)
    {
        var all = default(Bounds);
        foreach (var renderer in target.GetComponentsInChildren<Renderer>())
        {
            var bounds = renderer.Bounds;
            if (bounds.Extents.Length() < SmallestExtents || bounds.Extents.X * bounds.Extents.Y < SmallestExtents) continue;
            all = AddBounce(all, bounds.WithoutCorners(renderer.Transform.EulerAngles.Z));
        }
        return all;
    }

    /// <inheritdoc cref="BoundsExtensions.With"/>
    public static Bounds AddBounce(Bounds b1, Bounds b2) => b1.With(b2);
}
