namespace Vuro.Engine;

/// <summary>The pixels of a texture were asked for that keeps none in memory.</summary>
public sealed class TextureNotReadableException(Texture texture)
    : InvalidOperationException($"{texture} keeps no pixels in memory.");
