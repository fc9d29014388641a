namespace Vuro.Drawing.TimelineExtensions;

/// <summary>Takes pictures of objects and shows them on others.</summary>
public sealed class ScreenCaptureTrack : TimelineTrack<ScreenCaptureClip>;

/// <summary>One picture, shown for as long as the clip lasts.</summary>
public sealed class ScreenCaptureClip : TimelineClip
{
    /// <summary>Sees as deep as the main camera, instead of as deep as the object is.</summary>
    public bool TakeZFromMainCamera = true;

    /// <summary>Pixels of the picture for each pixel of the screen.</summary>
    public float DensityCoefficient = 1;

    public ExposedReference ObjectForTakePicture, ObjectForPhoto;

    /// <summary>Find the objects where the player's table does not.</summary>
    public string objectForTakePictureName = "", objectForPhotoName = "";

    protected override TimelineBehaviour CreateBehaviour(TimelineGraph graph, SceneObject owner) => new ScreenCaptureBehaviour
    {
        TakeZFromMainCamera = TakeZFromMainCamera,
        DensityCoefficient = DensityCoefficient,
        ObjectForTakePicture = ExposedReferenceHelper.Load(ref ObjectForTakePicture, graph, objectForTakePictureName, owner),
        ObjectForPhoto = ExposedReferenceHelper.Load(ref ObjectForPhoto, graph, objectForPhotoName, owner),
    };
}
