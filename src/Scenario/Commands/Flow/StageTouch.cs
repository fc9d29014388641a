/*
 * Tests a press against the command's own object, then against that of each line under it, and
 * leaves the answers in boolean variables. Init does it all: Note clears a variable at its first
 * use and sets it on a hit, while the IsHit overloads go from group to object to children, down to
 * the picture's alpha in Covers. The public DetectSpriteCollision methods put one object through
 * the same test at a given point, without its children.
 */
using System.Numerics;
using Vuro.ToolKit.LegacyInput;

namespace Vuro.ToolKit.Scenario.Commands;

using Vuro.ToolKit.Scenario.Stage;

/// <summary>
/// Notes in a variable whether a press has just begun on the object of a line, and with "all" on anything below it. A line
/// without a scene object answers to every press. The lines under the command may have variables of their own.
/// </summary>
[Stage("touch", Foldout = true, Usage = "var= all alpha=# cam=")]
public sealed class StageTouch : Stage
{
    /// <summary>
    /// Variables this command has already cleared. Each is cleared only once, so lines that share a
    /// variable leave it true if any of them is hit.
    /// </summary>
    private readonly List<string> reset = [];

    public static Stage Create(Stage? parent, ScenarioEntry? source) => new StageTouch().Setup(parent, source);

    public override void Init(string commandName, string[] args)
    {
        IsFinished = true;
        var camera = FindCamera(FindArg(args, "cam"));
        var variable = FindArg(args, "var", "touch");
        Note(Source!, args, variable, camera);
        foreach (var line in Source!.TargetLines)
        {
            // The line's text is read like arguments: its own alpha and "all" count, not the
            // command's, and only the variable falls back to the command's.
            var words = line.Text.Split(LineWords.Delimiters, StringSplitOptions.RemoveEmptyEntries);
            Note(line, words, FindArg(words, "var", variable), camera);
        }
    }

    /// <summary>Whether a flat object lies under a point of the screen, seen by a camera that looks straight at it.</summary>
    /// <param name="alpha">How much the picture must cover there; 0 takes any trace of it, and below 0 it does not matter.</param>
    public static bool DetectSpriteCollision(Transform target, float alpha, Camera? camera = null) =>
        DetectSpriteCollision(target, alpha, Input.MousePosition, camera);

    /// <inheritdoc cref="DetectSpriteCollision(Transform, float, Camera?)"/>
    public static bool DetectSpriteCollision(Transform target, float alpha, Vector2 screenPosition, Camera? camera = null) =>
        (camera ?? Camera.Main) is { } eye && IsHit(target.Object, alpha, eye.ScreenToRay(screenPosition), eye.Far - eye.Near);

    /// <summary>
    /// The name is looked up as a variable of this stage, with the player's value as the default.
    /// Anything that yields no Camera falls back to the main one.
    /// </summary>
    private Camera? FindCamera(string name) => name == "" ? Camera.Main :
        (GetObjVar(name, ScenarioPlayer.GetObjVar(name, null, addBrackets: true), addBrackets: true) as SceneObject)?.GetComponent<Camera>() ?? Camera.Main;

    private void Note(ScenarioEntry line, string[] args, string variable, Camera? camera)
    {
        if (!reset.Contains(variable))
        {
            reset.Add(variable);
            ScenarioPlayer.SetBoolVar(variable, false, addBrackets: true);
        }
        // The hit test is skipped unless button 0 has just gone down. A miss writes nothing, so a
        // hit noted by an earlier line stays.
        if (InputMT.GetMouseButtonDown(0) && IsHit(SubstituteObj(line), args, camera))
            ScenarioPlayer.SetBoolVar(variable, true, addBrackets: true);
    }

    private static bool IsHit(EngineObject? target, string[] args, Camera? camera)
    {
        // Comes before the camera check, so a line without a scene object answers even when there
        // is no camera.
        if (target is not SceneObject) return true;
        if (camera == null) return false;
        // Without alpha the default of -1 leaves transparency out of the test.
        var (position, alpha, all) = (InputMT.mousePosition.AsVector2(), FindFloatArg(args, "alpha", -1), ArgsContain(args, "all"));
        foreach (var hit in IterateGroup<Transform>(target, useGroup: true))
            if (hit != null && IsHit(hit, alpha, camera.ScreenToRay(position), camera.Far - camera.Near, all)) return true;
        return false;
    }

    private static bool IsHit(Transform target, float alpha, in Ray ray, float distance, bool all)
    {
        if (IsHit(target.Object, alpha, ray, distance)) return true;
        if (!all) return false;
        foreach (var child in target.Children)
            if (IsHit(child, alpha, ray, distance, all)) return true;
        return false;
    }

    private static bool IsHit(SceneObject target, float alpha, in Ray ray, float distance)
    {
        if (!target.IsActiveInHierarchy) return false;
        var renderer = target.GetComponent<Renderer>();
        var collider = target.GetComponent<Collider>();
        var mesh = target.GetRendererMesh();
        var bounds = mesh?.Bounds ?? renderer?.Bounds ?? collider?.Bounds ?? default;
        // Mesh bounds are in the object's own space, so the ray's origin is taken there; the other
        // bounds are compared with it as it stands.
        var origin = mesh == null ? ray.Origin : target.Transform.InverseTransformPoint(ray.Origin);
        // Gives the point as a share of the box: with bounds from -1 to 1 on both axes, an origin
        // of (0.5, 0) becomes (0.75, 0.5).
        var place = (origin - bounds.Min).AsVector2() / bounds.Size.AsVector2();
        if (!(place.X >= 0 && place.X <= 1 && place.Y >= 0 && place.Y <= 1)) return false;

        if (collider is MeshCollider shape)
        {
            if (!shape.Raycast(ray, distance, out var hit)) return false;
            place = hit.TextureCoordinate;
        }
        return alpha < 0 || renderer is { Enabled: true } && Covers(renderer, place, alpha);
    }

    private static bool Covers(Renderer renderer, Vector2 place, float alpha)
    {
        if (renderer.SharedMaterial is not { } material || !material.HasProperty(ShaderProperty.MainTexture) || material.MainTexture is not Texture2D picture) return true;
        if (!picture.IsReadable)
        {
            if (Host.IsDebugBuild) EngineLog.Error($"Collision detection warning: {renderer.Object.Name} has unreadable texture {picture.Name}", renderer);
            return true;
        }
        var found = picture.Sample(place.X, place.Y).A;
        // With alpha 0.5 a sample of 0.5 hits and 0.49 misses; with alpha 0 a fully clear sample
        // still misses.
        return alpha > 0 ? found >= alpha : found > 0;
    }
}
