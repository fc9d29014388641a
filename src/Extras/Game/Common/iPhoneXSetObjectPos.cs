namespace Game;

/// <summary>Gives its object another place, and if set another size, on screens more than twice as wide as high.</summary>
public sealed class iPhoneXSetObjectPos : Behaviour
{
    private const float WideAspect = 2;

    public Vector3 positionOnIphoneX;

    /// <summary>Zero keeps the scale.</summary>
    public Vector3 scaleOnIphoneX;

    protected override void Wake()
    {
        if (Camera.Main is not { Aspect: > WideAspect }) return;
        if (GetComponent<RectTransform>() is { } rect) rect.AnchoredPosition = new Vector2(positionOnIphoneX.X, positionOnIphoneX.Y);
        else Transform.LocalPosition = positionOnIphoneX;
        if (scaleOnIphoneX != Vector3.Zero) Transform.LocalScale = scaleOnIphoneX;
    }
}
