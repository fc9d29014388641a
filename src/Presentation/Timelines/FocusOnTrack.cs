namespace Vuro.Drawing.TimelineExtensions;

/// <summary>Flies the main camera from object to object, in step with the timeline.</summary>
public sealed class FocusOnTrack : TimelineTrack<FocusOnClip>;

/// <summary>One flight.</summary>
public sealed class FocusOnClip : TimelineClip
{
    public ExposedReference ObjectForFocus;

    /// <summary>Finds the object where the player's table does not.</summary>
    public string objectForFocusName = "";

    public FocusOnBehaviour Template = new();

    protected override TimelineBehaviour CreateBehaviour(TimelineGraph graph, SceneObject owner)
    {
        var behaviour = Template.Copy();
        behaviour.ObjectForFocus = ExposedReferenceHelper.Load(ref ObjectForFocus, graph, objectForFocusName, owner);
        return behaviour;
    }
}
