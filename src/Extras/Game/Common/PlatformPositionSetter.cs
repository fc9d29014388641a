namespace Trellimo;

/// <summary>Gives its object a place of its own on each kind of device.</summary>
public sealed class PlatformPositionSetter : Behaviour
{
    public Vector3 positionOnAndroid, positionOnIos;

    protected override void Start() =>
        Transform.LocalPosition = Host.Device.Platform == RunningPlatform.Ios ? positionOnIos : positionOnAndroid;
}
