using System.Collections;
using Vuro.Painting;
using Vuro.ToolKit.Painting.Packing;
using Mode = Game.ChooseModePresenter.Mode;

namespace Game;

/// <content>Stickers are pulled out of their palette, or come up under the finger, follow it and stick where it is lifted.</content>
public sealed partial class DrawingUIPresenter
{
    /// <summary>In front of all palettes, and out of sight until the finger's place is known.</summary>
    private static readonly Vector3 WaitingPlace = new(-10000, -10000, -200);

    private const int OverPalettes = 3;

    /// <summary>Of a sticker's picture, the rest of which is air.</summary>
    private const float VisibleShare = 0.8f;

    /// <summary>Seconds.</summary>
    private const float BackTime = 0.35f;

    /// <summary>Parts of the interface on which no sticker can be put.</summary>
    public SceneObject[] stickerDeathZones = [];

    /// <summary>The size of a sticker in thicknesses of the lines. It becomes the nearest of <see cref="stickerSizes"/>, which are shares of the object's diagonal.</summary>
    public float stickerBaseScale = 5;

    public float[] stickerSizes = [0.04f, 0.08f];

    private PaintingBrush? currentStickerBrush;
    private Dragger? previousDragger;
    private Routine? sizeRoutine;
    private bool isWatchingSteps;

    public float? DrawingObjectDiagonal { get; set; }

    private void OnStickerSelected(object? sender, OnBrushChangedEventArgs args)
    {
        PaintController.RemoveAllFollowers();
        Begin(PaintController.DrawingMode.Custom, PaintController.TapMode.None);
        currentStickerBrush = stickerBrush;
        stickerStyle.PaintMaterial = drawingSystemDataHolder.MaterialOf(args.BrushType);
        Take(this[Mode.Sticker]);
        FitStickers();
        if (!isWatchingSteps) PaintController.OnPaintStarted += UpdateStickerSize;
        isWatchingSteps = true;
        AnalyticsManager.Gameplay.RegisterInstrument(Mode.Sticker, args.BrushType);
        TryStartSticker();
    }

    private void UpdateStickerSize(IReadOnlyCollection<PaintableObject> paintables)
    {
        if (previousPalette == stickerPanel)
        {
            FitStickers();
            return;
        }
        PaintController.OnPaintStarted -= UpdateStickerSize;
        isWatchingSteps = false;
    }

    private void FitStickers()
    {
        sizeRoutine?.Stop();
        sizeRoutine = StartRoutine(SetStickerSizeRoutine());
    }

    private IEnumerator SetStickerSizeRoutine()
    {
        while (DrawingObjectDiagonal == null) yield return null;
        while (PaintController.Manager.Paintables.Count == 0) yield return null;
        var thickness = PaintController.Manager.Paintables[0].ContourThickness;
        var wanted = thickness * stickerBaseScale;
        var chosen = 0f;
        foreach (var size in stickerSizes)
            if (MathF.Abs(size * DrawingObjectDiagonal.Value - wanted) < MathF.Abs(chosen - wanted))
                chosen = size * DrawingObjectDiagonal.Value;
        currentStickerBrush!.Scale = chosen / thickness;
    }

    private void TryStartSticker()
    {
        if (Pointer.GetPointerDown() is not { } pointer || pointer.IsTouchUISceneObject(stickerDeathZones) || IsOnButton(pointer)) return;
        // A second finger takes a new sticker, and the first one's goes.
        if (previousDragger.IsAlive()) Destroy(previousDragger.Object);
        previousDragger = CreateDagger(pointer);
    }

    /// <summary>No sticker begins there, but one may be carried across.</summary>
    private bool IsOnButton(Pointer pointer) => pointer.IsOverUI && !pointer.IsTouchUISceneObject(stickerPanel.Transform.Find("Background")!.Object);

    private Dragger? CreateDagger(Pointer pointer)
    {
        if (!PaintController.CanPaint || PaintController.IsFading || PaintController.Manager.Paintables.Get(0) is not { } first) return null;
        if (PaintController.Camera is not { } pictureCamera || GetComponent<Canvas>()?.Camera is not { } camera) return null;
        // As large as it will be on the picture.
        var sticker = MakeSticker(WaitingPlace, first.ContourThickness * currentStickerBrush!.Scale * camera.OrthographicSize / pictureCamera.OrthographicSize);
        var dragger = sticker.AddComponent<Dragger>();
        (dragger.Pointer, dragger.DeathZones, dragger.Camera) = (pointer, stickerDeathZones, camera);
        sticker.AddComponent<StickerFace>().Show(first);
        dragger.OnDaggerDestroy += () =>
        {
            if (sticker.Transform.Position != WaitingPlace) Stick(sticker.Transform, pictureCamera, camera);
        };
        return dragger;
    }

    private SceneObject MakeSticker(Vector3 place, float size)
    {
        var sticker = new SceneObject("Sticker") { Layer = Object.Layer };
        sticker.AddComponent<MeshFilter>().SharedMesh = MeshPacker.MakeQuad(null, new Rect(-0.5f, -0.5f, 1, 1));
        var look = sticker.AddComponent<MeshRenderer>();
        (look.SharedMaterial, look.SortingOrder) = (Tool.PaintMaterial, OverPalettes);
        (sticker.Transform.Position, sticker.Transform.LocalScale) = (place, new Vector3(size, size, 1));
        return sticker;
    }

    /// <summary>What lies on nothing, or over its palette, flies back there.</summary>
    private void Stick(Transform sticker, Camera pictureCamera, Camera camera)
    {
        var place = camera.WorldToScreen(sticker.Position);
        var ray = pictureCamera.ScreenToRay(new Vector2(place.X, place.Y));
        var radius = sticker.LocalScale.X / 2 * VisibleShare * pictureCamera.OrthographicSize / camera.OrthographicSize;
        if (StickerSpot.Find(PaintController.Manager.Paintables, new Vector2(ray.Origin.X, ray.Origin.Y), radius) is { } spot)
            PaintController.DrawBrushPrint(new Ray(new Vector3(spot.Place, ray.Origin.Z), ray.Direction), spot.Size);
        else if (IsOnOtherPaper(ray)) PaintController.DrawBrushPrint(ray);
        else FlyBack(sticker);
    }

    /// <summary>On a part that says nothing of its edge: there the middle of the sticker decides.</summary>
    private static bool IsOnOtherPaper(Ray ray)
    {
        var papers = PaintController.Manager.Paintables;
        for (var i = 0; i < papers.Count; i++)
            if (FigurePart.Of(papers[i]) == null && papers.GetCanvas(i) is { } canvas && papers.RaycastPlane(i, ray, out var place)
                && papers.EnumerateProjections(i, place, insideOnly: true).Any(point => canvas.Zone.IsInside(canvas.CanvasToUvPoint(point))))
                return true;
        return false;
    }

    private void FlyBack(Transform sticker)
    {
        var flying = MakeSticker(sticker.Position, sticker.LocalScale.X);
        var home = (stickerPanel.ChosenButton?.Transform ?? stickerPanel.Transform).Position with { Z = sticker.Position.Z };
        Tweens.Scale(flying.Transform, sticker.LocalScale / 2, BackTime);
        Tweens.LocalPosition(flying.Transform, home, BackTime, () => flying.Dispose(), Ease.InOutQuad);
    }
}
