namespace Vuro.ToolKit.AnimatorsTools.Editor;

/// <summary>Repeats the motion of one other object, measured from saved poses. It comes after all updates.</summary>
public abstract class LeadFollower : Behaviour
{
    public ConnectionType connectionType;

    /// <summary>The share of the lead's motion that is followed.</summary>
    public float positionFollowWeight, rotationFollowWeight, scaleFollowWeight = 1;

    /// <summary>The lead in use; none when there is nothing to follow.</summary>
    private protected abstract FollowData? Current { get; }

    protected override void LateUpdate()
    {
        if (connectionType == ConnectionType.CopyMovement) ConnectAsCopy();
        else if (connectionType == ConnectionType.ConnectAsChild) ConnectAsParent();
    }

    public void ConnectAsCopy()
    {
        if (Current is not { leadTransform: { IsAlive: true } lead } data) return;
        var (mine, former) = (data.myLocalMatrixDefault, data.leadLocalMatrixDefault);
        var now = Poses.Matrix(lead.LocalPosition, lead.LocalRotation, lead.LocalScale);
        Transform.LocalPosition = ExtractPosition(mine) + (ExtractPosition(now) - ExtractPosition(former)) * positionFollowWeight;
        CopyScale(now);
        Transform.LocalEulerAngles = ExtractRotation(mine) + (ExtractRotation(now) - ExtractRotation(former)) * rotationFollowWeight;
    }

    public void ConnectAsParent()
    {
        if (Current is not { leadTransform: { IsAlive: true } lead } data || !Matrix4x4.Invert(data.leadMatrixDefault, out var toLead)) return;
        var mine = ExtractPosition(data.myMatrixDefault);
        var tied = lead.TransformPoint(Vector3.Transform(mine, toLead));
        Transform.Position = mine + (tied - mine) * positionFollowWeight;
        CopyScale(lead.LocalToWorld);
        Transform.EulerAngles = ExtractRotation(data.myMatrixDefault) +
            (ExtractRotation(lead.LocalToWorld) - ExtractRotation(data.leadMatrixDefault)) * rotationFollowWeight;
    }

    public void CopyScale(Matrix4x4 leadMatrix)
    {
        if (Current is not { } data) return;
        var mine = ExtractScale(data.myMatrixDefault);
        var goal = Divide(Divide(mine * ExtractScale(leadMatrix), ExtractScale(data.leadMatrixDefault)), Transform.Parent?.WorldScale ?? Vector3.One);
        Transform.LocalScale = mine + (goal - mine) * scaleFollowWeight;
    }

    private protected void Save(FollowData data)
    {
        if (!data.leadTransform.IsAlive()) return;
        var lead = data.leadTransform;
        data.leadMatrixDefault = lead.LocalToWorld;
        data.myMatrixDefault = Transform.LocalToWorld;
        data.leadLocalMatrixDefault = Poses.Matrix(lead.LocalPosition, lead.LocalRotation, lead.LocalScale);
        data.myLocalMatrixDefault = Poses.Matrix(Transform.LocalPosition, Transform.LocalRotation, Transform.LocalScale);
    }

    public static Vector3 ExtractPosition(Matrix4x4 matrix) => matrix.Translation;

    /// <summary>Degrees.</summary>
    public static Vector3 ExtractRotation(Matrix4x4 matrix) =>
        Rotations.ToEuler(Rotations.Look(new(matrix.M31, matrix.M32, matrix.M33), new(matrix.M21, matrix.M22, matrix.M23)));

    public static Vector3 ExtractScale(Matrix4x4 matrix) => new(matrix.X.Length(), matrix.Y.Length(), matrix.Z.Length());

    /// <summary>A quotient that has no value is 0.</summary>
    public static Vector3 Divide(Vector3 a, Vector3 b)
    {
        return new(Share(a.X, b.X), Share(a.Y, b.Y), Share(a.Z, b.Z));

        static float Share(float a, float b) => float.IsFinite(a / b) ? a / b : 0;
    }
}
