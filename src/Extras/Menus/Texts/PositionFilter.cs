namespace Vuro.ToolKit.StandardMenus;

/// <summary>Moves the object on which it lies together with the label.</summary>
public sealed class PositionFilter : TextFilter<PositionFilter.Data>
{
    public struct Data
    {
        public Vector3 Position;
    }

    public override string FilterTitle => "Position filter";

    protected override void Apply(Label label, Data data) => Transform.LocalPosition = data.Position;
}
