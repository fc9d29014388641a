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
            var (x, y) = (bounds.Extents.X, bounds.Extents.Y);
            if (bounds.Extents.Length() < SmallestExtents || x * y < SmallestExtents) continue;
            var turn = renderer.Transform.EulerAngles.Z % 180;
            if (turn > 90) turn = 180 - turn;
            var slant = (turn <= 45 ? turn : 90 - turn) / 270;
            if (x > y) x *= Numbers.Lerp(1, x / y, slant); else y *= Numbers.Lerp(1, y / x, slant);
            bounds.Extents = bounds.Extents with { X = Numbers.Lerp(x, y, turn / 90), Y = Numbers.Lerp(y, x, turn / 90) };
            all = AddBounce(all, bounds);
        }
        return all;
    }

    /// <summary>The box around both; one without a size does not count.</summary>
    public static Bounds AddBounce(Bounds b1, Bounds b2)
    {
        if (b1.Size == default) return b2;
        if (b2.Size == default) return b1;
        b1.Encapsulate(b2);
        return b1;
    }
}
