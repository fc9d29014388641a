namespace Vuro.ToolKit.Painting.Packing;

/// <summary>Which bones move each vertex, and how much, in steps of 1/255.</summary>
public static class BoneWeightPacker
{
    private const float WeightScale = 0.003921569f;
    private const int MostBones = 4, HasMore = 0x80, BoneMask = 0x7F;

    public static void Pack(BinaryWriter writer, ReadOnlySpan<BoneWeight> weights, BoneWeightPackFormat packFormat)
    {
        writer.Write((byte)packFormat);
        foreach (var weight in weights)
            if (packFormat == BoneWeightPackFormat.Compact) PackCompact(writer, weight.Normalized());
            else PackFull(writer, weight.Normalized());
    }

    public static BoneWeight[] Unpack(byte[] data, ref int offset, int count, int boneCount)
    {
        var format = (BoneWeightPackFormat)data[offset++];
        if (format > BoneWeightPackFormat.Compact) throw new FormatException($"Unrecognized BoneWeightPackFormat: {format}");
        var weights = new BoneWeight[count];
        Span<(int Bone, float Weight)> parts = stackalloc (int, float)[MostBones];
        for (var i = 0; i < count; i++)
        {
            parts.Clear();
            if (format == BoneWeightPackFormat.Compact) UnpackCompact(data, ref offset, parts);
            else
                foreach (ref var part in parts) part = (data[offset++], data[offset++] * WeightScale);
            foreach (var (bone, weight) in parts)
                if (weight > 0 && bone >= boneCount) throw new FormatException($"A vertex hangs on bone {bone} of {boneCount}");
            weights[i] = new BoneWeight
            {
                Bone0 = parts[0].Bone, Weight0 = parts[0].Weight, Bone1 = parts[1].Bone, Weight1 = parts[1].Weight,
                Bone2 = parts[2].Bone, Weight2 = parts[2].Weight, Bone3 = parts[3].Bone, Weight3 = parts[3].Weight,
            };
        }
        return weights;
    }

    private static void PackFull(BinaryWriter writer, BoneWeight weight)
    {
        foreach (var (bone, share) in Parts(weight))
        {
            writer.Write((byte)bone);
            writer.WriteByte01(share);
        }
    }

    /// <summary>Rounds the running sum, so that the steps of a vertex always add up to the whole.</summary>
    private static void PackCompact(BinaryWriter writer, BoneWeight weight)
    {
        var (sum, written) = (0f, 0);
        foreach (var (bone, share) in Parts(weight))
        {
            sum += share * 255;
            var reached = (int)(sum + 0.5f);
            writer.Write((byte)(reached < 255 ? bone | HasMore : bone));
            if (reached >= 255) return;
            writer.Write((byte)(reached - written));
            written = reached;
        }
    }

    private static void UnpackCompact(byte[] data, ref int offset, Span<(int Bone, float Weight)> parts)
    {
        var rest = 255;
        foreach (ref var part in parts)
        {
            var bone = data[offset++];
            var hasMore = (bone & HasMore) != 0;
            int share = hasMore ? data[offset++] : Math.Max(rest, 0);
            part = (bone & BoneMask, share * WeightScale);
            rest -= share;
            if (!hasMore) return;
        }
    }

    private static (int Bone, float Weight)[] Parts(BoneWeight weight) =>
        [(weight.Bone0, weight.Weight0), (weight.Bone1, weight.Weight1), (weight.Bone2, weight.Weight2), (weight.Bone3, weight.Weight3)];

    private static BoneWeight Normalized(this BoneWeight weight)
    {
        var sum = weight.Weight0 + weight.Weight1 + weight.Weight2 + weight.Weight3;
        if (sum == 0) return weight;
        weight.Weight0 /= sum;
        weight.Weight1 /= sum;
        weight.Weight2 /= sum;
        weight.Weight3 /= sum;
        return weight;
    }
}

public enum BoneWeightPackFormat : byte
{
    /// <summary>Always four bones.</summary>
    Full = 0,

    /// <summary>Only the bones that count; the last one's weight is what the others leave.</summary>
    Compact = 1,
}
