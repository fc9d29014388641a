using Game;

namespace Workshop;

/// <summary>An animal or an item, and the states of its animator.</summary>
public sealed record PersInfo(ItemOrCharacterBehaviour Character, StateInfo[] States);

/// <param name="Duration">Seconds.</param>
public sealed record StateInfo(string Name, float Duration, int Hash);
