namespace Vuro.Engine;

/// <summary>Moves its object in the x, y plane in time with the fixed steps; its depth stays.</summary>
public sealed class Body2D : Component
{
    private static readonly List<Body2D> Moving = [];
    private Vector2 target;

    static Body2D()
    {
        GameLoop.MoveBodies += MoveAll;
        StaticState.OnReset(static () =>
        {
            Moving.Clear();
            GameLoop.MoveBodies += MoveAll;
        });
    }

    public Vector2 Position
    {
        get => new(Transform.Position.X, Transform.Position.Y);
        set => Transform.Position = new Vector3(value, Transform.Position.Z);
    }

    /// <summary>The body is there after the next fixed step.</summary>
    public void MovePosition(Vector2 position)
    {
        target = position;
        if (!Moving.Contains(this)) Moving.Add(this);
    }

    private static void MoveAll()
    {
        foreach (var body in Moving)
            if (body.IsAlive)
                body.Position = body.target;
        Moving.Clear();
    }
}
