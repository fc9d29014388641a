namespace Vuro.ToolKit.LegacyDrawing;

/// <summary>What the authoring tool noted of a source texture; while running it is only carried along.</summary>
public sealed class TextureAssetInfo : IEquatable<TextureAssetInfo>
{
    [Stored] private AssetWeakref? _tex;
    [Stored] private string _texID = "";
    [Stored] private Vector2 _size;
    public string _last_modified = "";

    public TextureAssetInfo() { }

    public TextureAssetInfo(Texture? texture)
    {
        if (!texture.IsAlive()) return;
        tex = texture;
        _texID = texID;
        _size = size;
    }

    public Texture? tex
    {
        get => (_tex ??= new()).Asset as Texture;
        set => (_tex ??= new()).Asset = value;
    }

    public string texID => _tex?.GUID ?? "";

    public Vector2 size => tex is { } texture ? new(texture.Width, texture.Height) : default;

    /// <summary>Whether the texture is another one, or of another size, than was noted.</summary>
    public bool HasChanged => this != new TextureAssetInfo(tex);

    public static implicit operator TextureAssetInfo(Texture? texture) => new(texture);

    public static bool operator ==(TextureAssetInfo? a, TextureAssetInfo? b) =>
        ReferenceEquals(a, b) || a is not null && b is not null && a.texID == b.texID && a._texID == b._texID
        && Vector2.DistanceSquared(a._size, b._size) < 1e-10f;

    public static bool operator !=(TextureAssetInfo? a, TextureAssetInfo? b) => !(a == b);

    public bool Equals(TextureAssetInfo? other) => this == other;

    public override bool Equals(object? other) => this == other as TextureAssetInfo;

    public override int GetHashCode() => ((texID.GetHashCode() * 33) ^ _texID.GetHashCode()) * 33 ^ _size.GetHashCode();
}
