using Vuro.ToolKit.Painting.Packing;

namespace Vuro.ToolKit.Painting;

public sealed partial class PaintableTemplate
{
    private int nextOffset, textureOffset;

    /// <summary>The last level that was read. A level that could not be read is tried again when next asked for.</summary>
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
        if (packedData.Length == 0) return;
        for (; Level < level; Level++)
        {
            var offset = Level == UnpackLevel.None ? 0 : nextOffset;
            switch (Level)
            {
                case UnpackLevel.None: UnpackBounds(ref offset); break;
                case UnpackLevel.Bounds: UnpackMesh(ref offset); break;
                case UnpackLevel.Mesh: UnpackTexture(ref offset); break;
                case UnpackLevel.Texture: UnpackPainting(ref offset); break;
            }
            nextOffset = offset;
        }
    }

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
        (textureOffset, finalPixels) = (offset, null);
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
