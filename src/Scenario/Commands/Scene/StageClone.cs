/*
 * Looks up the targets of all lines under the command, then makes one copy of the template for
 * each. Init lets Prepare change the fresh copy, takes over tag, layer and animations by the
 * letters, and then either puts the copy below the target or has it replace the target, which is
 * destroyed. A line with ":=" also gets the copy stored in its variable. StageCloneB derives from
 * this class and fills in Prepare.
 */
using System.Numerics;

namespace Vuro.ToolKit.Scenario.Commands;

using Vuro.ToolKit.Scenario.Stage;

/// <summary>
/// Puts a copy of the line's object in the place of each object under the line, or with "children" below it. The letters say
/// what the copy takes over: P position, R rotation, S scale, T tag, L layer, A animations.
/// </summary>
[Stage("clone", Foldout = true, Usage = "LETTERS children ◆")]
public class StageClone : Stage
{
    public static Stage Create(Stage? parent, ScenarioEntry? source) => new StageClone().Setup(parent, source);

    public override void Init(string commandName, string[] args)
    {
        IsFinished = true;
        if (MainObject<SceneObject>() is not { } template) return;
        // If "children" is the first argument it lands here too, but it holds none of the capital
        // letters, so nothing is taken over.
        var letters = ArgAt(args, 0);
        var asChild = ArgsContain(args, "children");
        // All are looked up first: the copies may go into variables that other lines name.
        foreach (var (target, line) in Source!.TargetLines.SelectMany(TargetsOf).ToList())
        {
            var clone = template.Copy(template.Transform.Parent);
            Prepare(clone, template, target);
            if (letters.Contains('T')) clone.Tag = target.Tag;
            if (letters.Contains('L')) clone.Layer = target.Layer;
            if (letters.Contains('A')) CopyAnimations(target, clone);
            if (asChild) PutBelow(clone.Transform, target.Transform, letters); else Replace(clone.Transform, target.Transform, letters);
            if (IsAssignment(line)) AssignVariable(line.ValueData, clone);
        }
    }

    private static bool IsAssignment(ScenarioEntry line) => line.ValueData.Contains(":=");

    /// <summary>
    /// An assignment line is read through its plain object, since its value text names the variable
    /// that the copy goes into.
    /// </summary>
    private IEnumerable<(SceneObject Target, ScenarioEntry Line)> TargetsOf(ScenarioEntry line) =>
        IterateGroup<SceneObject>(IsAssignment(line) ? line.ObjectData : SubstituteObj(line), useGroup: true)
            .OfType<SceneObject>().Select(target => (target, line));

    /// <summary>
    /// Runs on each new copy before any letter is applied; for the plain command it does nothing.
    /// </summary>
    private protected virtual void Prepare(SceneObject clone, SceneObject template, SceneObject target) { }

    /// <summary>
    /// Takes over by resetting: below the target, zero, identity and one stand for the target's own
    /// position, rotation and scale.
    /// </summary>
    private static void PutBelow(Transform clone, Transform target, string letters)
    {
        clone.SetParent(target);
        if (letters.Contains('P')) clone.LocalPosition = Vector3.Zero;
        if (letters.Contains('R')) clone.LocalRotation = Quaternion.Identity;
        if (letters.Contains('S')) clone.LocalScale = Vector3.One;
    }

    private static void Replace(Transform clone, Transform target, string letters)
    {
        clone.SetParent(target.Parent);
        if (letters.Contains('P')) clone.LocalPosition = target.LocalPosition;
        if (letters.Contains('R')) clone.LocalRotation = target.LocalRotation;
        if (letters.Contains('S')) clone.LocalScale = target.LocalScale;
        // Comes last, as the parent and the local values are read from the target.
        EngineObject.Destroy(target.Object);
    }

    private static void CopyAnimations(SceneObject from, SceneObject to)
    {
        if (from.GetComponent<ClipAnimation>() is { } clips)
        {
            // A copy that already has a ClipAnimation keeps its settings and only gains the clips.
            if (to.GetComponent<ClipAnimation>() is not { } copy)
            {
                copy = to.AddComponent<ClipAnimation>();
                copy.AnimatePhysics = clips.AnimatePhysics;
                copy.PlayAutomatically = clips.PlayAutomatically;
                copy.WrapMode = clips.WrapMode;
            }
            foreach (var state in clips.States) copy.AddClip(state.Clip, state.Name);
        }
        // An Animator already on the copy is kept as it is.
        if (from.GetComponent<Animator>() is not { } animator || to.GetComponent<Animator>() != null) return;
        var twin = to.AddComponent<Animator>();
        twin.Controller = animator.Controller;
        twin.Speed = animator.Speed;
    }
}
