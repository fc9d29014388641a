namespace Vuro.Engine;

/// <summary>
/// Makes a private field (or the field behind an automatic property) part of an object's data: copies of live objects,
/// settings assets and the JSON record form carry all public fields and the ones marked so, and nothing else.
/// </summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class StoredAttribute : Attribute;

/// <summary>Keeps a public field out of the stored data.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class NotStoredAttribute : Attribute;
