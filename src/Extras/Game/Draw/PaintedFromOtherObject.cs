using Vuro.ToolKit.Painting;

namespace Trellimo.Shared;

/// <summary>Marks an object that takes its look from another one.</summary>
public sealed class PaintedFromOtherObject : Behaviour
{
    public PaintableObject? MainPaintable;
}

/// <summary>Marks an object that keeps its own colours.</summary>
public sealed class NotColorizebleObject : Behaviour;
