namespace Trellimo;

/// <summary>Keeps its object on some kinds of devices only.</summary>
public sealed class PlatformObjectActive : Behaviour
{
    public bool isActiveOnAndroid, isActiveOnIos;

    protected override void Start() =>
        Object.SetActive(Host.Device.Platform == RunningPlatform.Ios ? isActiveOnIos : isActiveOnAndroid);
}
