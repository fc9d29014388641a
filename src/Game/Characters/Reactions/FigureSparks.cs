namespace Game;

/// <summary>Throws stars and scraps of paper from behind a figure when one of its clips asks for them with the event "Spark".</summary>
public sealed class FigureSparks : Component
{
    private const float Life = 1.1f;

    /// <summary>Behind the animal, in front of its shadow.</summary>
    private const float Depth = 55;

    public void Spark()
    {
        // On their own, so that they stay where they were thrown and no view widens for them.
        var place = new SceneObject("Sparks") { Layer = Object.Layer };
        place.Transform.Position = Transform.Parent!.Position + new Vector3(0, 0, Depth);
        place.Transform.LocalScale = Transform.Parent.WorldScale;
        var sparks = ScreenKit.AddSparks(place);
        (sparks.Count, sparks.Speed, sparks.Life, sparks.SmallestSize, sparks.LargestSize) = (24, 2500, Life, 80, 160);
        sparks.Play();
        EngineObject.Destroy(place, Life + 0.2f);
    }
}
