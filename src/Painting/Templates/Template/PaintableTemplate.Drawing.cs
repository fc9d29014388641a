using System.Diagnostics.CodeAnalysis;

namespace Vuro.ToolKit.Painting;

public sealed partial class PaintableTemplate
{
    private static Material? paintingMaterial, templateMaterial, userSketchMaterial;

    /// <summary>Draws a part while it is being painted. One material of each kind serves all templates.</summary>
    public static Material PaintingMaterial => Material.Shared(ref paintingMaterial, "Vuro.ToolKit.Painting/Painting");

    /// <summary>Draws a part that is still to be painted.</summary>
    public static Material TemplateMaterial => Material.Shared(ref templateMaterial, "Vuro.ToolKit.Painting/Template");

    /// <summary>Draws a part with the child's painting.</summary>
    public static Material UserSketchMaterial => Material.Shared(ref userSketchMaterial, "Vuro.ToolKit.Painting/UserSketch");

    public static Shader? PaintingShader => PaintingMaterial.Shader;
    public static Shader? TemplateShader => TemplateMaterial.Shader;
    public static Shader? UserSketchShader => UserSketchMaterial.Shader;

    /// <summary>The <see cref="Mesh"/> or <see cref="Sprite"/> that a renderer draws, its shared materials, and its box before it is moved.</summary>
    /// <param name="validate">Throw where a piece is missing, instead of leaving it out. Of a renderer of another kind all are.</param>
    public static (EngineObject? Geometry, IReadOnlyList<Material?> Materials, Bounds Bounds) GetGeometryAndMaterials(Renderer? renderer, bool validate)
    {
        if (!renderer.IsAlive()) return validate ? throw new InvalidOperationException("Renderer does not exist") : (null, [], default);
        if (renderer is not (SkinnedMeshRenderer or MeshRenderer or SpriteRenderer))
            return validate ? throw new NotSupportedException($"{renderer.GetType().Name} is not supported") : (null, [], default);
        EngineObject? geometry = renderer switch
        {
            SkinnedMeshRenderer skinned => skinned.SharedMesh,
            MeshRenderer flat when validate && flat.Object.GetComponent<MeshFilter>() == null =>
                throw new InvalidOperationException($"{nameof(MeshFilter)} does not exist"),
            MeshRenderer flat => flat.DrawnMesh,
            _ => ((SpriteRenderer)renderer).Sprite,
        };
        if (validate && geometry == null) throw new InvalidOperationException("Geometry does not exist");
        return (geometry, renderer.SharedMaterials, renderer.LocalBounds);
    }

    /// <summary>False, with nothing given, for a renderer that draws nothing that could be painted.</summary>
    public static bool TryGetGeometryAndMaterials(Renderer? renderer, [NotNullWhen(true)] out EngineObject? geometry, out IReadOnlyList<Material?> materials)
    {
        try
        {
            (geometry, materials, _) = GetGeometryAndMaterials(renderer, validate: true);
            return geometry != null;
        }
        catch (Exception)
        {
            (geometry, materials) = (null, []);
            return false;
        }
    }
}
