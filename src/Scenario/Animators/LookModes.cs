namespace Vuro.ToolKit.AnimatorsTools;

/// <summary>What a <see cref="Looker"/> looks at.</summary>
public enum LookModes
{
    Mouse = 0,
    Object = 1,

    /// <summary>The pointer while it is pressed, else the object.</summary>
    MouseAndObject = 2,
}
