namespace Vuro.Drawing.TimelineExtensions;

/// <summary>Lets objects belong to others for a while.</summary>
public sealed class SetParentTrack : TimelineTrack<SetParentClip>;

/// <summary>What remains after the clip.</summary>
public enum SetParentPostEffect
{
    /// <summary>Everything is put back.</summary>
    None,
    KeepParent,
    DeleteChild,
}

/// <summary>How the object is placed below its new parent.</summary>
public enum SetParentTransformOption { SaveLocalPosition, SaveGlobalPosition, ResetPosition, CustomLocalPosition }

/// <summary>One object below another.</summary>
public sealed class SetParentClip : TimelineClip
{
    /// <summary>Finds the object where the player's table does not.</summary>
    public string sceneObjectName = "";

    public ExposedReference SceneObject;

    /// <summary>Finds the parent where the player's table does not.</summary>
    public string parentName = "";

    public ExposedReference Parent;
    public SetParentPostEffect PostEffect;
    public SetParentTransformOption TransformOption;

    /// <summary>For <see cref="SetParentTransformOption.CustomLocalPosition"/>; the rotation in degrees.</summary>
    public Vector3 CustomLocalPosition, CustomLocalRotation;

    protected override TimelineBehaviour CreateBehaviour(TimelineGraph graph, SceneObject owner)
    {
        var parent = ExposedReferenceHelper.Load(ref Parent, graph, parentName, owner);
        return new SetParentBehaviour
        {
            SceneObject = ExposedReferenceHelper.Load(ref SceneObject, graph, sceneObjectName, owner),
            Parent = parent,
            PostEffect = PostEffect,
            TransformOption = TransformOption,
            CustomLocalPosition = CustomLocalPosition,
            CustomLocalRotation = CustomLocalRotation,
        };
    }
}
