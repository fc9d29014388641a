namespace Vuro.ToolKit.LegacyDrawing;

/// <content>What the part is shown with. All of it is made when it is first needed, and belongs to the part.</content>
public sealed partial class ContourDrawable
{
    public const int RenderQueue_DrawingZone = 5000, RenderQueue_Painter = 5001;

    /// <summary>The object below the part that shows its guiding lines.</summary>
    public const string DrawingZoneName = "<DrawingZone>";

    private const string CanvasName = "CanvasCoordSystem";

    private static readonly ShaderProperty
        PaintingTex = "_PaintingTex", FillingAlpha = "_FillingAlpha", PaintingAlpha = "_PaintingAlpha",
        OffsetSize = "_OffsetSize", MaskTex = "_MaskTex", AASize = "_AA_Size";

    /// <summary>From the painting's pixels to those of the canvas, which begins one earlier on each side.</summary>
    private readonly Int2D canvas_offset = new(1, 1);

    /// <summary>Side of a canvas tile in pixels; 0 means the settings' value.</summary>
    [Stored] private int _TileSize;

    private Material? _PaintingMaterial, _DrawingZoneMaterial;
    private Shader? PaintingShader, PaintingShader1;
    private SceneObject? _canvas_coodrsys, _DrawingZone;
    private CanvasPainter_CPU? _painter;
    private float alpha_before_hide = 1;

    public int TileSize
    {
        get => _TileSize > 0 ? _TileSize : _TileSize = Settings?.TileSize ?? _TileSize;
        private set => _TileSize = value;
    }

    public Material? ZoneMaterial => ZoneMaterialOverride.IsAlive() ? ZoneMaterialOverride : Settings?.DrawingZoneMaterial;

    /// <summary>Where the canvas may have tiles, and where it has any with paint on them.</summary>
    public Dictionary<Int2D, bool>? AllowedTiles { get; private set; }

    /// <inheritdoc cref="AllowedTiles"/>
    public Dictionary<Int2D, bool>? NonemptyTiles { get; private set; }

    /// <summary>The part itself, with its filling and its painting.</summary>
    public Material? PaintingMaterial => _PaintingMaterial.IsAlive() ? _PaintingMaterial : MakePaintingMaterial();

    /// <summary>The guiding lines. Only none can be set.</summary>
    public Material? DrawingZoneMaterial
    {
        get => _DrawingZoneMaterial.IsAlive() ? _DrawingZoneMaterial : MakeZoneMaterial();
        private set => _DrawingZoneMaterial = _DrawingZoneMaterial.Dispose();
    }

    /// <summary>Shows the guiding lines. Only none can be set.</summary>
    public SceneObject? DrawingZone
    {
        get => _DrawingZone.IsAlive() ? _DrawingZone : MakeDrawingZone();
        set
        {
            if (value == null) _DrawingZone = _DrawingZone.Dispose();
        }
    }

    /// <summary>Its unit is one pixel of the painting; the canvas lies below it. Only none can be set.</summary>
    public SceneObject? canvas_coodrsys
    {
        get => _canvas_coodrsys.IsAlive() ? _canvas_coodrsys : MakeCanvasSpace();
        set
        {
            if (value == null) _canvas_coodrsys = _canvas_coodrsys.Dispose();
        }
    }

    /// <summary>Only none can be set.</summary>
    public CanvasPainter_CPU? painter
    {
        get => _painter ?? MakePainter();
        set
        {
            if (value != null) return;
            _painter?.Dispose();
            _painter = null;
        }
    }

    IEnumerable<EngineObject?> IAssetHolder.HeldAssets =>
    [
        _PaintingMaterial, _DrawingZoneMaterial, LoadedUserTextureMaterial, DebugTilesMaterial, _painter?.CanvasMaterial,
        PaintingTexture, _BakedMaskTexture, _BakedZoneTexture,
    ];

    /// <summary>A new shader that does not bring its own place in the drawing order.</summary>
    public static void SetShaderKeepQueue(Material material, Shader? shader)
    {
        var queue = material.RenderQueue;
        material.Shader = shader;
        material.RenderQueue = queue;
    }

    /// <summary>Nothing is drawn of what cannot be seen.</summary>
    /// <param name="applyAlpha">The part's own material goes along, and gets back the opacity that it had.</param>
    public void EnableRendererOnAlpha(Renderer? renderer, float alpha, bool applyAlpha)
    {
        var isShown = alpha != 0;
        if (applyAlpha && PaintingMaterial is { } material && material.HasProperty(ShaderProperty.Color))
        {
            if (!isShown && material.Color.A != 0) alpha_before_hide = material.Color.A;
            material.Color = material.Color.WithAlpha(isShown ? alpha_before_hide : 0);
        }
        if (renderer.IsAlive()) renderer.Enabled = isShown;
    }

    /// <summary>Fits the width of a soft edge to the part's size on the screen.</summary>
    public void UpdateAA(Material material)
    {
        if (!material.HasProperty(AASize) || deriv_info == null) return;
        var (width, height, _, _) = CalcRequiredTextureSize(1);
        material.SetVector(AASize, new Vector4(2 * (deriv_info.MaskDFSize / new Vector2(width, height) / 255).Length()));
    }

    private Material MakePaintingMaterial()
    {
        var template = deriv_info!.DstMat!;
        if (IsReproduced)
        {
            _PaintingMaterial = RuntimeAssets.MarkGC(new Material(template));
            UpdatePaintingTexture();
            return _PaintingMaterial;
        }
        var material = RuntimeAssets.MarkGC(Settings?.FillingAndDrawingMaterial is { } look ? new Material(look) : new Material(template));
        material.SetTexture(PaintingTex, PaintingTexture ?? Texture2D.Black);
        material.SetVector(FillingAlpha, default);
        material.SetVector(PaintingAlpha, default);
        ShowShapes(material, ShaderProperty.MainTexture, BakedMaskTexture);
        (PaintingShader, PaintingShader1) = (material.Shader, Shader.Find("Custom/FillingShader"));
        return _PaintingMaterial = material;
    }

    private Material MakeZoneMaterial()
    {
        var material = RuntimeAssets.MarkGC(new Material(ZoneMaterial ?? deriv_info!.DstMat!));
        material.RenderQueue = RenderQueue_DrawingZone;
        if (BakeIsPossible) SetShaderKeepQueue(material, Shader.Find("Unlit/TintedTextureShader"));
        ShowShapes(material, ShaderProperty.MainTexture, BakedZoneTexture);
        return _DrawingZoneMaterial = material;
    }

    /// <summary>The template's shapes: ready ones where they could be cut out, else the distances to cut them from.</summary>
    private void ShowShapes(Material material, ShaderProperty property, Texture2D? baked)
    {
        material.SetTexture(property, baked ?? deriv_info!.DstMat?.MainTexture);
        ContourDerivativeInfo.SetVectorKeyword(material, deriv_info!.GenerateDistanceFields && baked == null);
    }

    private SceneObject MakeDrawingZone()
    {
        var zone = _DrawingZone = new SceneObject(DrawingZoneName) { Layer = Object.Layer };
        zone.Transform.ResetToParent(Transform);
        PartRenderer.CopyTo(zone);
        if (DrawingZoneMesh is { } mesh)
        {
            var collider = zone.AddComponent<BoxCollider>();
            (collider.Center, collider.Size) = (mesh.Bounds.Center, mesh.Bounds.Size);
        }
        if (zone.GetComponent<Renderer>() is { } renderer)
        {
            if (HasTemplate) renderer.SharedMaterial = DrawingZoneMaterial;
            renderer.Enabled = !IsReproduced;
        }
        return zone;
    }

    private SceneObject MakeCanvasSpace()
    {
        var rect = DrawingZoneFullRect;
        var scale = rect.Size / (Vector2)PaintingTextureSize;
        var place = rect.Min + scale * (new Vector2(0.5f) - canvas_offset);
        return PlaceCanvasSpace(new Vector3(place, 0), new Vector3(scale, 1));
    }

    private SceneObject PlaceCanvasSpace(Vector3 position, Vector3 scale)
    {
        _canvas_coodrsys = new SceneObject(CanvasName) { Layer = Object.Layer };
        _canvas_coodrsys.Transform.ResetToParent(Transform, position, Quaternion.Identity, scale);
        return _canvas_coodrsys;
    }

    private CanvasPainter_CPU MakePainter()
    {
        var material = HasTemplate && !IsReproduced ? MakeMaskedCanvas() : CanvasPainter.DefaultCanvasMaterial();
        material.RenderQueue = RenderQueue_Painter;
        _painter = new CanvasPainter_CPU
        {
            AllowedTiles = AllowedTiles,
            BackgroundColor = new Color32(255, 255, 255),
            TileSize = TileSize,
            Parent = canvas_coodrsys!.Transform,
            CanvasMaterial = material,
        };
        if (HasTemplate && (_PaintingPixmap != null || PaintingTexture is { IsReadable: true }))
        {
            _painter.Begin();
            _painter.InitFromPixmap(PaintingPixmap, canvas_offset.X, canvas_offset.Y, NonemptyTiles);
            _painter.End();
        }
        return _painter;
    }

    /// <summary>Shows paint only where the template takes it.</summary>
    private Material MakeMaskedCanvas()
    {
        var material = RuntimeAssets.MarkGC(new Material(Shader.Find("Painter/CanvasMaskedShader")));
        var rect = DrawingZoneFullRect;
        var (zone, canvas) = (DrawingZone!.Transform, canvas_coodrsys!.Transform);
        var min = canvas.InverseTransformPoint(zone.TransformPoint(new Vector3(rect.Min, 0))).To2D();
        var max = canvas.InverseTransformPoint(zone.TransformPoint(new Vector3(rect.Max, 0))).To2D();
        material.SetVector(OffsetSize, new Vector4(min, max.X - min.X, max.Y - min.Y));
        ShowShapes(material, MaskTex, BakedMaskTexture);
        BakedMaskPixmap ??= CutMask();
        return material;
    }
}
