using System.Collections;
using Vuro.ToolKit.Core.Engine.Serialization;

namespace Vuro.ToolKit.AssemblyBuilder.MarketingSettings.Normal.TouchEffect.Scripts;

/// <summary>
/// Shows where the pointer is, for screen recordings: a marker under it that fades when it lifts, or a pencil in the colour
/// that is being drawn with. It has a camera of its own above all others.
/// </summary>
public sealed class TouchEffect : Behaviour
{
    private const string MarkerLayer = "TransparentFX";
    private const float FadeTime = 0.5f, MarkerDepth = 5;

    private static TouchEffect? Instance;
    private static Texture? customTexture;
    private static bool usePencil;

    /// <summary>Templates of the two markers.</summary>
    public SceneObject effectTouch = null!, effectPen = null!;

    /// <summary>There is one overlay for the whole program, which survives scene loads.</summary>
    public bool dontDestroy = true;

    public bool showTouch = true;

    /// <summary>Where no pencil is shown.</summary>
    public List<BoxCollider2D> borders = [];

    /// <summary>By the name of the colour.</summary>
    public SerializablePencilTextures pencilTextures = [];

    private Camera? mainCamera, touchCamera;

    static TouchEffect() => StaticState.OnReset(static () =>
    {
        Instance = null;
        customTexture = null;
        usePencil = TouchAndPencil = false;
    });

    /// <summary>Lets <see cref="SetPencil"/> have an effect.</summary>
    public static bool TouchAndPencil { get; set; }

    public SceneObject? TouchSceneObject { get; private set; }

    /// <summary>The marker that is fading.</summary>
    public SceneObject? TouchSceneObjectToDestroy { get; private set; }

    public static void SetTouch()
    {
        if (!Instance.IsAlive()) return;
        usePencil = false;
        customTexture = null;
    }

    /// <summary>Shows the pencil from now on; a colour without a picture keeps the marker's own.</summary>
    public static void SetPencil(string color)
    {
        if (!Instance.IsAlive() || !TouchAndPencil) return;
        usePencil = true;
        customTexture = Instance.pencilTextures.GetValueOrDefault(color);
    }

    /// <summary>Where the pointer is in the overlay's world.</summary>
    public Vector3 GetPositionFromInput() =>
        (touchCamera?.ScreenToWorld(new Vector3(Engine.Input.PointerPosition, 0)) ?? default) with { Z = MarkerDepth };

    /// <summary>The box without an end in depth, so that only x and y count.</summary>
    public static Bounds Get2DBounds(Bounds bounds) =>
        bounds with { Extents = bounds.Extents with { Z = float.PositiveInfinity } };

    /// <summary>Fades an object out and destroys it.</summary>
    public void Destroy(SceneObject go, float waitTime) => StartRoutine(DestroyTouchSceneObject(go, waitTime));

    protected override void Wake()
    {
        touchCamera = GetComponent<Camera>();
        if (!dontDestroy)
        {
            mainCamera = Camera.Main;
            return;
        }
        var root = (Transform.Parent ?? Transform).Object;
        if (Instance.IsAlive())
        {
            root.SetActive(false);
            EngineObject.Destroy(root);
            return;
        }
        root.SurviveSceneLoads();
        Instance = this;
    }

    protected override void Update()
    {
        if (dontDestroy && !mainCamera.IsAlive()) TakeOverMarkers();
        if (!showTouch)
        {
            EngineObject.Destroy(TouchSceneObject);
            TouchSceneObject = null;
            return;
        }
        var isDown = Engine.Input.IsPointerDown;
        var place = isDown ? GetPositionFromInput() : default;
        if (isDown && TouchSceneObject.IsAlive()) TouchSceneObject.Transform.Position = place;
        if (!isDown || IsInBorder(place)) FadeMarker();
        else if (!TouchSceneObject.IsAlive()) CreateTouchSceneObject(place);
    }

    /// <summary>From now on only the overlay's camera sees the markers, above what the scene's main camera shows.</summary>
    private void TakeOverMarkers()
    {
        mainCamera = Camera.Main;
        if (mainCamera == null || Layers.Find(MarkerLayer) is not { } layer) return;
        mainCamera.CullingMask &= ~(1 << layer);
        if (touchCamera != null) touchCamera.Depth = mainCamera.Depth + 10;
    }

    private bool IsInBorder(Vector3 place)
    {
        if (!usePencil) return false;
        foreach (var border in borders)
            if (border.IsAlive() && Get2DBounds(border.Bounds).Contains(place))
                return true;
        return false;
    }

    private void FadeMarker()
    {
        if (!TouchSceneObject.IsAlive()) return;
        TouchSceneObjectToDestroy = TouchSceneObject;
        TouchSceneObject = null;
        Destroy(TouchSceneObjectToDestroy, FadeTime);
    }

    private void CreateTouchSceneObject(Vector3 place)
    {
        var marker = (usePencil ? effectPen : effectTouch).Copy(Transform, active: true);
        marker.Transform.Position = place;
        TouchSceneObject = marker;
        if (customTexture.IsAlive())
        {
            if (marker.GetComponentInChildren<Renderer>() is { } renderer)
            {
                var values = new PropertyBlock();
                renderer.GetPropertyBlock(values);
                values.SetTexture(ShaderProperty.MainTexture, customTexture);
                renderer.SetPropertyBlock(values);
            }
            foreach (var changer in marker.GetComponentsInChildren<MaterialAlphaChanger>()) changer.texture = customTexture;
        }
        EngineObject.Destroy(TouchSceneObjectToDestroy);
        TouchSceneObjectToDestroy = null;
    }

    private static IEnumerator DestroyTouchSceneObject(SceneObject go, float waitTime)
    {
        var changers = go.GetComponentsInChildren<MaterialAlphaChanger>();
        for (var passed = 0f; passed < waitTime; passed += Time.Delta)
        {
            foreach (var changer in changers) changer.alpha = 1 - passed / waitTime;
            yield return null;
        }
        EngineObject.Destroy(go);
    }
}

/// <summary>Textures of pencils by the name of their colour.</summary>
public sealed class SerializablePencilTextures : SerializableDictionaryBase<string, Texture>;
