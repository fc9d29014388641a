namespace Game;

/// <content>The pose that an animal or an item takes in a cell or on the easel.</content>
public partial class ItemOrCharacterBehaviour
{
    /// <summary>Never changes, so copies of the animal share it.</summary>
    public sealed record ParametersForCells(Vector3 LocalPosition, Vector3 LocalScale);
}
