using System.Numerics;
using Vuro.Engine;

namespace Game;

/// <summary>Explains tilting, at most three times in a run of the game, and no more once the child can do it.</summary>
public sealed class AcceleratorHintController : Component
{
    private const int MostShows = 3;

    private static int showCount;
    private static bool isAllDirectionUsed;

    public SceneObject hintTemplate = null!;
    public Transform parentForHint = null!;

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

    /// <summary>Called for every step that tilting moves the animal.</summary>
    public void CalculateDirection(Vector3 direction)
    {
        if (isAllDirectionUsed || showCount >= MostShows) return;
        if (isUpMoved && isDownMoved && isLeftMoved && isRightMoved) isAllDirectionUsed = true;
        else if (MathF.Abs(direction.X) <= MathF.Abs(direction.Y)) (direction.Y > 0 ? ref isUpMoved : ref isDownMoved) = true;
        else (direction.X > 0 ? ref isRightMoved : ref isLeftMoved) = true;
    }
}
