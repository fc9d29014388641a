namespace Vuro.ToolKit.AdvertisementService.AdMob.House;

/// <summary>Draws over everything that the game shows.</summary>
internal sealed class HouseBoard : Behaviour
{
    private const float AboveAll = 100;

    private readonly VertexBatch batch = new();
    private Material material = null!;

    public Action<VertexBatch> Draw { get; set; } = static _ => { };

    protected override void Wake()
    {
        material = new Material(Shader.Find("Sprites/Default")!);
        var camera = Object.AddComponent<Camera>();
        camera.Clear = CameraClear.Depth;
        camera.CullingMask = 0;
        camera.Depth = AboveAll;
    }

    protected override void OnCameraEnd()
    {
        batch.Clear();
        Draw(batch);
        Graphics.Draw(new DrawCall { Material = material, Vertices = batch, View = new Rect(0, 0, Screen.Width, Screen.Height) });
    }

    protected override void OnDestroy() => Destroy(material);
}
