using System.Numerics;

namespace Game;

/// <content>The pose that an animal or an item takes in a cell or on the easel.</content>
public partial class ItemOrCharacterBehaviour
{
    public sealed record ParametersForCells(Vector3 LocalPosition, Vector3 LocalScale)
    {
        private ParametersForCells() : this(default, Vector3.One) { }
    }
}
