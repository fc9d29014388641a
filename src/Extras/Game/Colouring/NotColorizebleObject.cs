namespace Trellimo.Shared;

/// <summary>Marks an object that keeps its own colours.</summary>
public sealed class NotColorizebleObject : Behaviour;
