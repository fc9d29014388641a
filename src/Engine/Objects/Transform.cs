namespace Vuro.Engine;

/// <summary>
/// Where a scene object is, below which parent and with which children. Matrices multiply row vectors: a point of this
/// object becomes a point of the world by <c>Vector3.Transform(point, LocalToWorld)</c>.
/// </summary>
public sealed class Transform : Component
{
    // Replaced, never changed: whoever walks it keeps the list as it was.
    private Transform[] children = [];
    private Vector3 localPosition;
    private Quaternion localRotation = Quaternion.Identity;
    private Vector3 localScale = Vector3.One;
    private Matrix4x4 localToWorld = Matrix4x4.Identity, worldToLocal;
    private bool isWorldStale = true, isInverseStale = true;

    internal Transform() { }

    public Transform? Parent { get; private set; }
    public IReadOnlyList<Transform> Children => children;

    /// <summary>Grows with every change of this transform's world placement.</summary>
    public long Version { get; private set; } = Changes.Next();

    public Vector3 LocalPosition { get => localPosition; set { if (localPosition == value) return; localPosition = value; Changed(); } }
    public Quaternion LocalRotation { get => localRotation; set { if (localRotation == value) return; localRotation = value; Changed(); } }
    public Vector3 LocalScale { get => localScale; set { if (localScale == value) return; localScale = value; Changed(); } }

    /// <summary>Degrees, each read back in 0..360; applied about z, then x, then y.</summary>
    public Vector3 LocalEulerAngles { get => Rotations.ToEuler(localRotation); set => LocalRotation = Rotations.FromEuler(value); }

    public Vector3 EulerAngles { get => Rotations.ToEuler(Rotation); set => Rotation = Rotations.FromEuler(value); }

    public Vector3 Position
    {
        get => LocalToWorld.Translation;
        set => LocalPosition = Parent == null ? value : Vector3.Transform(value, Parent.WorldToLocal);
    }

    public Quaternion Rotation
    {
        get => Parent == null ? localRotation : Parent.Rotation * localRotation;
        set => LocalRotation = Parent == null ? value : Quaternion.Inverse(Parent.Rotation) * value;
    }

    /// <summary>The scale in the world; only roughly true below turned parents with uneven scales.</summary>
    public Vector3 WorldScale
    {
        get
        {
            var scale = localScale;
            for (var t = Parent; t != null; t = t.Parent) scale *= t.localScale;
            return scale;
        }
    }

    public Vector3 Right => Vector3.Transform(Vector3.UnitX, Rotation);
    public Vector3 Up => Vector3.Transform(Vector3.UnitY, Rotation);

    /// <summary>+z of this object, the way a camera looks.</summary>
    public Vector3 Forward => Vector3.Transform(Vector3.UnitZ, Rotation);

    public Matrix4x4 LocalToWorld
    {
        get
        {
            if (!isWorldStale) return localToWorld;
            localToWorld = Matrix4x4.CreateScale(localScale) * Matrix4x4.CreateFromQuaternion(localRotation);
            localToWorld.Translation = localPosition;
            if (Parent != null) localToWorld *= Parent.LocalToWorld;
            isWorldStale = false;
            return localToWorld;
        }
    }

    /// <summary>The way back; all zero where a scale of 0 leaves none.</summary>
    public Matrix4x4 WorldToLocal
    {
        get
        {
            if (!isInverseStale) return worldToLocal;
            if (!Matrix4x4.Invert(LocalToWorld, out worldToLocal)) worldToLocal = default;
            isInverseStale = false;
            return worldToLocal;
        }
    }

    /// <summary>The place among its siblings.</summary>
    public int SiblingIndex
    {
        get => Parent == null ? Scenes.RootIndex(Object) : Array.IndexOf(Parent.children, this);
        set
        {
            if (Parent == null) { Scenes.SetRootIndex(Object, value); return; }
            var list = Parent.children.ToList();
            list.Remove(this);
            list.Insert(Math.Clamp(value, 0, list.Count), this);
            Parent.children = [.. list];
        }
    }

    public Vector3 TransformPoint(Vector3 local) => Vector3.Transform(local, LocalToWorld);
    public Vector3 InverseTransformPoint(Vector3 world) => Vector3.Transform(world, WorldToLocal);

    /// <summary>Turned and scaled, but not moved.</summary>
    public Vector3 TransformVector(Vector3 local) => Vector3.TransformNormal(local, LocalToWorld);
    public Vector3 InverseTransformVector(Vector3 world) => Vector3.TransformNormal(world, WorldToLocal);

    /// <summary>Turned only.</summary>
    public Vector3 TransformDirection(Vector3 local) => Vector3.Transform(local, Rotation);

    /// <summary>Moves below another parent (none: to the top of the active scene), keeping the place in the world or the local values.</summary>
    public void SetParent(Transform? parent, bool keepWorldPlacement = true)
    {
        if (parent == Parent) return;
        for (var t = parent; t != null; t = t.Parent)
            if (t == this) throw new InvalidOperationException($"'{Object.Name}' cannot lie below itself.");

        var (position, rotation, scale) = (Position, Rotation, WorldScale);
        if (Parent != null) Parent.Forget(this); else Scenes.RemoveRoot(Object);
        Parent = parent;
        if (parent != null) parent.children = [.. parent.children, this]; else Object.Scene = Scenes.AddRoot(Object);

        if (keepWorldPlacement)
        {
            var parentScale = parent?.WorldScale ?? Vector3.One;
            localScale = new Vector3(Share(scale.X, parentScale.X), Share(scale.Y, parentScale.Y), Share(scale.Z, parentScale.Z));
            localRotation = parent == null ? rotation : Quaternion.Inverse(parent.Rotation) * rotation;
            localPosition = parent == null ? position : Vector3.Transform(position, parent.WorldToLocal);
        }
        Changed();
        Object.UpdateActivity();

        static float Share(float whole, float part) => part == 0 ? whole : whole / part;
    }

    /// <summary>A direct child by name, or one further down by names joined with "/"; inactive ones count.</summary>
    public Transform? Find(string path)
    {
        var at = this;
        foreach (var name in path.Split('/'))
        {
            at = Array.Find(at.children, c => c.Object.Name == name);
            if (at == null) return null;
        }
        return at;
    }

    /// <summary>The first one of that exact name anywhere below, depth first; inactive ones count.</summary>
    public Transform? FindBelow(string name)
    {
        foreach (var child in children)
            if (child.Object.Name == name) return child;
            else if (child.FindBelow(name) is { } found) return found;
        return null;
    }

    public bool IsChildOf(Transform other)
    {
        for (var t = this; t != null; t = t.Parent)
            if (t == other) return true;
        return false;
    }

    internal void AttachNew(Transform? parent)
    {
        Parent = parent;
        if (parent != null) parent.children = [.. parent.children, this];
    }

    internal void Forget(Transform child) => children = [.. children.Where(c => c != child)];

    private void Changed()
    {
        isWorldStale = isInverseStale = true;
        Version = Changes.Next();
        foreach (var child in children) child.Changed();
    }
}
