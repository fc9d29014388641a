using Vuro.ToolKit.Core.Engine.Utilities.Rendering;

namespace Vuro.ToolKit.Core.Engine.Extensions;

/// <summary>The simpler ways to draw a rectangle.</summary>
public static class GLHelperExtensions
{
    private static Material? plain;

    extension(GLHelper)
    {
        /// <summary>A rectangle of one colour.</summary>
        public static void DrawQuad(Rect rect, Color color) =>
            GLHelper.DrawQuad(rect, color, null, Material.Shared(ref plain, "Sprites/Default"));

        /// <summary>With the material's own main texture; without a material nothing.</summary>
        public static void DrawQuad(Rect rect, Color color, Material? material, int pass = -1)
        {
            if (material.IsAlive()) GLHelper.DrawQuad(rect, color, material.MainTexture, material, pass);
        }
    }
}
