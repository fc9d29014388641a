using Vuro.ToolKit.AnimatePath;

namespace Workshop;

/// <summary>Moves on along the path in use.</summary>
public sealed class StarFlight : Behaviour
{
    private const float UnitsPerSecond = 500;

    public AnimatePath Path = null!;

    public void ChangePath() => Path.pathIndex = (Path.pathIndex + 1) % Path.pathCreators.Length;

    /// <summary>Goes home, or back onto the path.</summary>
    public void LetGo() => Path.connectPosition = !Path.connectPosition;

    protected override void Start() => Path.connectPosition = true;

    protected override void Update() => Path.targetDistance += Time.Delta * UnitsPerSecond;
}
