using System.Numerics;
using Vuro.Engine;
using Vuro.ToolKit.Core.Engine.Extensions;

namespace Game;

/// <summary>Puts the head of the item's own animal, as the child painted it, in the place of the drawn one.</summary>
public sealed class OwnReflection : Component
{
    /// <summary>Before the gleam that was drawn on the glass.</summary>
    private const float Depth = -20;

    /// <summary>The mirror is nearly flat in the play zone; this keeps the head's layers apart.</summary>
    private const float Thickness = 4;

    private SceneObject? head;

    protected override void OnEnable()
    {
        if (head.IsAlive() || GetComponentInParent<CharacterBehaviour>()?.Animator.Transform.FindBelow("head") is not { } original) return;
        var room = SomeUtils.GetObjectRenderersBoundsWithRotation(Object);
        foreach (var drawn in Transform.Children) drawn.Object.SetActive(false);

        using (Scenes.HoldWakes())
        {
            head = original.Object.Copy(Transform);
            // It is a picture: fingers are for the animal itself.
            foreach (var pull in head.GetComponentsInChildren<PullReaction>(includeInactive: true)) Destroy(pull);
            foreach (var collider in head.GetComponentsInChildren<Collider2D>(includeInactive: true)) Destroy(collider);
        }
        head.Transform.LocalPosition = Vector3.Zero;
        head.Transform.LocalRotation = Quaternion.Identity;
        head.Transform.LocalScale = Vector3.One;
        var size = SomeUtils.GetObjectRenderersBoundsWithRotation(head);
        var scale = MathF.Min(room.Size.X / size.Size.X, room.Size.Y / size.Size.Y);
        head.Transform.LocalScale = new Vector3(scale, scale, Thickness);
        head.Transform.Position += room.Center - SomeUtils.GetObjectRenderersBoundsWithRotation(head).Center;
        head.Transform.LocalPosition = head.Transform.LocalPosition with { Z = Depth };
    }
}
