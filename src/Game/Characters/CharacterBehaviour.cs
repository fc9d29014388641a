using System.Collections;

namespace Game;

/// <summary>An animal that a child can choose, with its items.</summary>
public class CharacterBehaviour : ItemOrCharacterBehaviour
{
    /// <summary>The pose in which it watches one of its items being painted.</summary>
    public ParametersForCells parametersForDrawScene = new(default, Vector3.One);

    [Stored] private ItemBehaviour[] items = [];

    /// <summary>The figure was drawn looking to the left.</summary>
    [Stored] private bool flipXMoving;
    [Stored] private bool swims;

    public virtual CharacterGroupType GroupType => CharacterGroupType.Default;

    /// <summary>It plays in water, over no ground.</summary>
    public bool Swims => swims;

    internal void SetUp(CharacterSheet sheet, ItemBehaviour[] ownItems) => (items, flipXMoving, swims) = (ownItems, sheet.LooksLeft, sheet.Swims);

    public float GetFlipX() => flipXMoving ? -1 : 1;

    public ItemBehaviour[] GetItems() => items;

    /// <summary>What the movement in the play zone switches off while the animal must not be led.</summary>
    public SceneObject GetColliderForMoving() => Transform.Find("ColliderForMoving")!.Object;

    /// <summary>Leads the animal back to the place that it had in its saved parent.</summary>
    public void StartMoving(float time) => StartRoutine(Return(time));

    /// <summary>For animals that need time before they can play; these are ready.</summary>
    public virtual void InitialSetup(Action callback) { }

    public virtual void SimplifyItem(ItemBehaviour item, bool isSimplify, Action? callback)
    {
        item.EnableRuntimeController(true);
        item.SimplifyItem(true);
        callback?.Invoke();
    }

    /// <summary>Where the animal must stand so that the item, where it is now, lies beside it as it was drawn.</summary>
    public virtual Vector3 CalculateCharacterPosition(ItemBehaviour playItem)
    {
        var ownScale = Transform.LocalScale;
        Transform.LocalScale = new Vector3(1, 1, 0.01f);
        var item = playItem.Transform;
        var (place, itemScale, itemPosition, itemWorld) = (item.Parent!, item.LocalScale, item.LocalPosition, item.Position);
        playItem.ReturnParent(false);
        var belongs = item.Position;
        playItem.SetParent(place.Object, false, false);
        Transform.LocalScale = ownScale;
        (item.LocalPosition, item.LocalScale) = (itemPosition, itemScale);

        var position = Transform.Position;
        return new Vector3(itemWorld.X + position.X - belongs.X, itemWorld.Y + position.Y - belongs.Y, position.Z);
    }

    /// <summary>For animals whose walk needs setting back after they have arrived.</summary>
    public virtual void SetupAnimator(Animator animator) { }

    private IEnumerator Return(float timer)
    {
        var (_, position, scale) = SavedPlace;
        for (; timer > 0; timer -= Time.Delta)
        {
            var share = MathF.Min(Time.Delta / timer, 1);
            Transform.LocalPosition = Vector3.Lerp(Transform.LocalPosition, position, share);
            Transform.LocalScale = Vector3.Lerp(Transform.LocalScale, scale, share);
            yield return Wait.EndOfFrame;
        }
        (Transform.LocalPosition, Transform.LocalScale) = (position, scale);
    }
}
