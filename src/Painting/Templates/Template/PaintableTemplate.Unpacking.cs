using Vuro.ToolKit.Painting.Packing;

namespace Vuro.ToolKit.Painting;

public sealed partial class PaintableTemplate
{
    // Where the data of each level ends.
    private readonly int[] levelEnds = new int[(int)UnpackLevel.Painting + 1];

    /// <summary>
    /// The last level that was read. Set it back to have those after it read again. A level that could not be read is tried again
    /// when next asked for.
    /// </summary>
    public UnpackLevel Level { get; set; }

    /// <summary>Reads everything again from the start.</summary>
    public void Unpack()
    {
        Level = UnpackLevel.None;
        Unpack(UnpackLevel.Painting);
    }

    /// <summary>Reads up to a level. Without packed data nothing happens and all values keep their defaults.</summary>
    public void Unpack(UnpackLevel level)
    {
        while (Level < level && packedData.Length > 0) UnpackOne(Level + 1);
    }

    /// <summary>Reads one level, also when it was read before, and first those before it that were not.</summary>
    public void UnpackBoundsLevel() => UnpackOne(UnpackLevel.Bounds);

    /// <inheritdoc cref="UnpackBoundsLevel"/>
    public void UnpackMeshLevel() => UnpackOne(UnpackLevel.Mesh);

    /// <inheritdoc cref="UnpackBoundsLevel"/>
    public void UnpackTextureLevel() => UnpackOne(UnpackLevel.Texture);

    /// <inheritdoc cref="UnpackBoundsLevel"/>
    public void UnpackPaintingLevel() => UnpackOne(UnpackLevel.Painting);

    /// <summary>Reads everything and tells whether it could be read.</summary>
    public bool TryLoad()
    {
        try
        {
            Unpack(UnpackLevel.Painting);
            return true;
        }
        catch (Exception)
        {
            return false;
        }
    }

    private void UnpackOne(UnpackLevel level)
    {
        if (packedData.Length == 0) return;
        Unpack(level - 1);
        var offset = levelEnds[(int)level - 1];
        switch (level)
        {
            case UnpackLevel.Bounds: UnpackBounds(ref offset); break;
            case UnpackLevel.Mesh: UnpackMesh(ref offset); break;
            case UnpackLevel.Texture: UnpackTexture(ref offset); break;
            case UnpackLevel.Painting: UnpackPainting(ref offset); break;
        }
        levelEnds[(int)level] = offset;
        Level = level;
    }

    private void UnpackBounds(ref int offset)
    {
        savePath.Set(savePathData);
        offset += 1; // the version, of which there is only one
        finalRect.Set(packedData.UnpackArea(ref offset));
    }

    private void UnpackMesh(ref int offset) =>
        Set(ref finalMesh, MeshPacker.Unpack(packedData, ref offset, finalMesh.Value, finalRect.Value));

    private void UnpackTexture(ref int offset)
    {
        finalPixels = null;
        Set(ref finalTexture, SdfPacker.Unpack(packedData, ref offset, finalTexture.Value));
        contourColor.Set(packedData.UnpackColor(ref offset));
        fillingColor.Set(packedData.UnpackColor(ref offset));
        sdfRange.Set(packedData.ReadUShort01(ref offset));
    }

    private void UnpackPainting(ref int offset)
    {
        contourRadius.Set(packedData.ReadFloat(ref offset));
        contourPaths.Set(ContourPacker.Unpack(packedData, ref offset));
        if (offset < packedData.Length) throw new FormatException();
    }
}

/// <summary>How far a template's data has been read. Each level includes those before it.</summary>
public enum UnpackLevel
{
    None = 0,

    /// <summary>The rectangle and the save path.</summary>
    Bounds = 1,

    Mesh = 2,

    /// <summary>The distance texture, its range and the colours.</summary>
    Texture = 3,

    /// <summary>The lines.</summary>
    Painting = 4,
}
