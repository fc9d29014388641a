namespace Vuro.ToolKit.AdvertisementService.AdMob.House;

/// <summary>A plain strip across the window.</summary>
internal sealed class HouseBanner(BannerPosition position) : HouseView, IBannerView
{
    private float? bottom;

    public float HeightInPixels => MathF.Round(Screen.Height / 12f);
    public float WidthInPixels => Screen.Width;

    private bool IsOnTop => position is BannerPosition.Top or BannerPosition.TopLeft or BannerPosition.TopRight;

    public void SetPosition(BannerPosition newPosition) => (position, bottom) = (newPosition, null);

    public void SetPosition(int x, int y) => bottom = Screen.Height - y - HeightInPixels;

    protected override void Draw(VertexBatch batch) =>
        batch.AddQuad(new Rect(0, bottom ?? (IsOnTop ? Screen.Height - HeightInPixels : 0), WidthInPixels, HeightInPixels), Rect.Unit, new Color(0.75f, 0.8f, 0.85f));
}
