namespace Game.Tests;

public sealed class RateTests : EngineTest
{
    public RateTests() => ToolKitInstaller.Start();

    private static void Count(int drawn, int notDrawn, int played)
    {
        for (var i = 0; i < drawn; i++) OxelRateApp.Instance!.IncrementAmountDrawnPers();
        for (var i = 0; i < notDrawn; i++) OxelRateApp.Instance!.IncrementAmountNotDrawnPers();
        for (var i = 0; i < played; i++) OxelRateApp.Instance!.IncrementAmountPlayPers();
    }

    [Theory]
    [InlineData(0, 1, 9, 9, false)]
    [InlineData(0, 2, 0, 0, true)]
    [InlineData(1, 3, 5, 5, false)]
    [InlineData(1, 4, 0, 0, true)]
    [InlineData(1, 0, 6, 0, true)]
    [InlineData(1, 0, 0, 6, true)]
    public void It_is_asked_for_after_some_drawings(int wasSeen, int drawn, int notDrawn, int played, bool expected)
    {
        EnginePreferences.Set(OxelRateApp.IsShowedFirstRate, wasSeen);
        Count(drawn, notDrawn, played);
        Assert.Equal(expected, OxelRateApp.Instance!.CheckShowRate());
    }
}
