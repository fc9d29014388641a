using Vuro.ToolKit.Scenario.Commands;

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

    /// <summary>Beyond 0 and 1 it goes on.</summary>
    public static Vector3 CustomLerp(Vector3 a, Vector3 b, float f) => a + (b - a) * f;

    /// <summary>Beyond 0 and 1 it goes on, about each axis the shorter way round.</summary>
    public static Quaternion CustomLerp(Quaternion a, Quaternion b, float f)
    {
        var from = Rotations.ToEuler(a);
        return Rotations.FromEuler(from + V3Abs180(Rotations.ToEuler(b) - from) * f);
    }

    /// <summary>The same angles between -180 and 180 degrees.</summary>
    public static Vector3 V3Abs180(Vector3 angles) => new(FloatAbs180(angles.X), FloatAbs180(angles.Y), FloatAbs180(angles.Z));

    public static float FloatAbs180(float angle) =>
        angle < -180 ? -FloatAbs180(-angle) : angle > 180 ? angle - 360 * MathF.Ceiling((angle - 180) / 360) : angle;

    /// <summary>Writes a matrix to the log as it stands in books, with the position in the last column.</summary>
    public static void DebugMatrix(Matrix4x4 matrix)
    {
        var m = Matrix4x4.Transpose(matrix);
        EngineLog.Message(string.Join(" \n ", new[] { m.X, m.Y, m.Z, m.W }.Select(static row => FormattableString.Invariant($"{row.X} {row.Y} {row.Z} {row.W}"))) + " ");
    }

    /// <summary>A quotient that has no value is 0.</summary>
    public static Vector3 Divide(Vector3 a, Vector3 b)
    {
        return new(Share(a.X, b.X), Share(a.Y, b.Y), Share(a.Z, b.Z));

        static float Share(float a, float b) => float.IsFinite(a / b) ? a / b : 0;
    }
}

/// <summary>Follows one lead.</summary>
public sealed class Follower : LeadFollower
{
    [Stored] private readonly FollowData data = new();

    public Transform? leadTransform { get => data.leadTransform; set => data.leadTransform = value; }
    public Matrix4x4 leadMatrixDefault => data.leadMatrixDefault;
    public Matrix4x4 myMatrixDefault => data.myMatrixDefault;
    public Matrix4x4 leadLocalMatrixDefault => data.leadLocalMatrixDefault;
    public Matrix4x4 myLocalMatrixDefault => data.myLocalMatrixDefault;

    private protected override FollowData Current => data;

    /// <summary>From now on the lead's motion is measured from where it is.</summary>
    [ScriptMessage]
    public void SavePositions() => Save(data);
}

/// <summary>Follows one of several leads, chosen by number.</summary>
public sealed class MultipleFollower : LeadFollower
{
    public int followIndex;
    public FollowData[] followData = [];

    public FollowData data => followData[followIndex];
    public Transform? leadTransform => data.leadTransform;
    public Matrix4x4 leadMatrixDefault => data.leadMatrixDefault;
    public Matrix4x4 myMatrixDefault => data.myMatrixDefault;
    public Matrix4x4 leadLocalMatrixDefault => data.leadLocalMatrixDefault;
    public Matrix4x4 myLocalMatrixDefault => data.myLocalMatrixDefault;

    private protected override FollowData? Current => followIndex >= 0 && followIndex < followData.Length ? data : null;

    /// <summary>From now on the motion of that lead is measured from where it is.</summary>
    public void SavePositions(int index) => Save(followData[index]);
}

/// <summary>A lead, with where it and its follower were when that was saved.</summary>
public sealed class FollowData
{
    public Transform? leadTransform;
    public Matrix4x4 leadMatrixDefault, myMatrixDefault, leadLocalMatrixDefault, myLocalMatrixDefault;
}

/// <summary>How an object repeats the motion of its lead.</summary>
public enum ConnectionType
{
    None = 0,

    /// <summary>As the lead moves within its own parent.</summary>
    CopyMovement = 1,

    /// <summary>As if it were tied to the lead.</summary>
    ConnectAsChild = 2,
}
