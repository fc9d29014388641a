namespace Vuro.ToolKit.CrossPromotion.Utils;

public static class CrossConstants
{
    /// <summary>The size to which every icon is brought, in units of the world.</summary>
    public static readonly Vector3 IcoBaseSize = new(800, 800, 10);
}
