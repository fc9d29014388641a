namespace Vuro.ToolKit.Legacy;

/// <summary>Gives an object a name that no other one has, and that it keeps when it is stored.</summary>
public sealed class ZvSceneObjectUid : Behaviour
{
    [Stored] public string uid { get; private set; } = Guid.NewGuid().ToString();
}
