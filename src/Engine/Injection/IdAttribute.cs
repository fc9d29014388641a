namespace Vuro.Engine;

/// <summary>Marks a field, or a constructor's or Construct method's parameter, that takes the binding with this id.</summary>
[AttributeUsage(AttributeTargets.Parameter | AttributeTargets.Field)]
public sealed class IdAttribute(string id) : Attribute
{
    public string Id { get; } = id;
}
