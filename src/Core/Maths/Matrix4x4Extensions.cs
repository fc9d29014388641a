namespace Vuro.ToolKit.Core.Engine.Extensions;

public static class Matrix4x4Extensions
{
    /// <summary>Where the matrix moves the origin to.</summary>
    public static Vector3 ExtractPosition(this Matrix4x4 m) => m.Translation;
}
