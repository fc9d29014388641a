namespace Vuro.ToolKit.AnimatorsTools.Follower;

/// <summary>How targets drive a follower.</summary>
public enum RelationType
{
    None = 0,

    /// <summary>It moves as they move within their own parents.</summary>
    Imitator = 1,

    /// <summary>It moves as if it were tied to them.</summary>
    Child = 2,
}
