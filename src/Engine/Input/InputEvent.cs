namespace Vuro.Engine;

/// <summary>Something that a hand did; the window and tests put these into the same queue.</summary>
public readonly record struct InputEvent
{
    internal enum Kinds { MouseMove, MouseButton, Touch, Key }

    internal Kinds Kind { get; private init; }

    /// <summary>The mouse button or the key.</summary>
    internal int Id { get; private init; }

    internal bool IsDown { get; private init; }
    internal Vector2 Position { get; private init; }
    internal Touch Touch { get; private init; }

    /// <summary>A pointer or button change ends a frame's taking, so that a press and its release never fall into one.</summary>
    internal bool IsPress => Kind == Kinds.MouseButton || Kind == Kinds.Touch && Touch.Phase is not (TouchPhase.Moved or TouchPhase.Stationary);

    internal bool Begins => Kind == Kinds.Touch ? Touch.Phase == TouchPhase.Began : IsDown;

    internal bool Ends => Kind == Kinds.Touch ? Touch.IsOver : Kind == Kinds.MouseButton && !IsDown;

    public static InputEvent MouseMove(Vector2 position) => new() { Kind = Kinds.MouseMove, Position = position };

    /// <param name="button">0 left, 1 right, 2 middle.</param>
    public static InputEvent MouseButton(int button, bool isDown, Vector2 position) =>
        new() { Kind = Kinds.MouseButton, Id = button, IsDown = isDown, Position = position };

    /// <summary>A finger or pen that begins, moves or goes.</summary>
    public static InputEvent Of(Touch touch) => new() { Kind = Kinds.Touch, Touch = touch };

    public static InputEvent Of(Key key, bool isDown) => new() { Kind = Kinds.Key, Id = (int)key, IsDown = isDown };
}
