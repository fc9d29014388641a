namespace Vuro.ToolKit.Legacy;

public sealed partial class HScrollProxyWidget
{
    public sealed class HScrollSettings
    {
        /// <summary>Raises "zv_uiSPMoveFinished" after each move.</summary>
        public bool sendMoveFinishedEvent;

        public MovingData moving = new();
        public TapData tapObjects = new();
        public BoundFrameData boundFrameData = new();

        /// <summary>No drag begins on these; without any, on objects tagged "TKIgnoreBound".</summary>
        public SceneObject?[]? tkIgnoreBounds;

        /// <summary>Pixels that the last step of a drag must exceed to push the row by one item.</summary>
        public float thresholdShortPush = 12;

        /// <summary>From the speed of a swipe to the items that it throws the row by.</summary>
        public float scaleSwipeVelocity = 0.5f;

        /// <summary>Seconds after a swipe within which lifting the finger still throws.</summary>
        public float timeSwipeReaction = 0.25f;

        /// <summary>Seconds; 0.35 or less switches long presses off.</summary>
        public float durationLongTap = 0.5f;

        public float scaleLongTapVelocity = 2;
        public float itemWidth = 600;

        /// <summary>Units between two items, by the shape of the screen.</summary>
        public SerializableDictionaryBase<QuentaAppAspectRatio, float> ItemDistanceByAspect { get; } = new() { [QuentaAppAspectRatio.AspectOthers] = 0 };

        /// <summary>On screens of all other shapes.</summary>
        public float _itemDistance
        {
            get => ItemDistanceByAspect.GetValueOrDefault(QuentaAppAspectRatio.AspectOthers);
            set => ItemDistanceByAspect[QuentaAppAspectRatio.AspectOthers] = value;
        }
    }

    /// <summary>Objects whose colliders are the zones to tap on.</summary>
    public sealed class TapData
    {
        public SceneObject?[]? tapLeft, tapCenter, tapRight;
    }

    /// <summary>Where fingers are listened to, as boxes in the world; without one, on the whole screen.</summary>
    public sealed class BoundFrameData
    {
        public SerializableDictionaryBase<QuentaAppAspectRatio, Bounds> toPanFrame = [], toTapFrame = [];
    }
}
