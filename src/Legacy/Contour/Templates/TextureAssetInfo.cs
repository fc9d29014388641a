/*
 * Remembers a texture by identifier and size, and compares two such records by value. The texture
 * is reached through AssetWeakref, which returns null, so the live size is zero and only the
 * stored fields can hold an earlier one.
 */
namespace Vuro.ToolKit.LegacyDrawing;

/// <summary>Tells the authoring tool whether a texture changed since a template was made from it.</summary>
[Serializable]
public class TextureAssetInfo : IEquatable<TextureAssetInfo>
{
    [Stored] private AssetWeakref? _tex;
    [Stored] private string _texID = "";
    [Stored] private Vector2 _size;

    /// <summary>Written and read by the authoring tool alone.</summary>
    public string _last_modified = "";

    public TextureAssetInfo() { }

    /// <summary>
    /// A missing or destroyed texture leaves the record blank. Otherwise the reference must be set
    /// first, because the identifier and size are then taken through it.
    /// </summary>
    public TextureAssetInfo(Texture? texture)
    {
        if (!texture.IsAlive()) return;
        tex = texture;
        _texID = texID;
        _size = size;
    }

    public static implicit operator TextureAssetInfo(Texture? texture) => new(texture);

    public Texture? tex { get => (_tex ??= new AssetWeakref()).Asset as Texture; set => (_tex ??= new AssetWeakref()).Asset = value; }

    public string texID => _tex?.GUID ?? "";

    public Vector2 size => tex is { } texture ? new Vector2(texture.Width, texture.Height) : default;

    /// <summary>
    /// As tex returns null, the comparison is with a blank record.
    /// </summary>
    public bool HasChanged => this != new TextureAssetInfo(tex);

    /// <summary>
    /// Handles null on the left, so that Equals is called only on a record; two nulls are equal.
    /// </summary>
    public static bool operator ==(TextureAssetInfo? a, TextureAssetInfo? b) => a is null ? b is null : a.Equals(b);
    public static bool operator !=(TextureAssetInfo? a, TextureAssetInfo? b) => !(a == b);

    /// <summary>
    /// Both the current and the stored identifiers must match; sizes may lie up to about 0.00001
    /// apart, as the limit is on the squared distance.
    /// </summary>
    public bool Equals(TextureAssetInfo? other) =>
        ReferenceEquals(this, other) ||
        other is not null && texID == other.texID && _texID == other._texID && Vector2.DistanceSquared(_size, other._size) < 1e-10f;

    public override bool Equals(object? obj) => Equals(obj as TextureAssetInfo);
    public override int GetHashCode() => unchecked((texID.GetHashCode() * 33 ^ _texID.GetHashCode()) * 33 ^ _size.GetHashCode());
}
