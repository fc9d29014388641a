namespace Vuro.ToolKit.StandardMenus.RateApp;

/// <summary>Takes the stars when they are confirmed.</summary>
public sealed class RateAppStarsWithOkButtonUIView : RateAppStarsUIView
{
    private const int DefaultStar = 5;

    protected override void Start()
    {
        base.Start();
        Select(DefaultStar);
    }
}
