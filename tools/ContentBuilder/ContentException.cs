namespace Vuro.ContentBuilder;

/// <summary>A mistake in a source file, told in words that help whoever made it.</summary>
public sealed class ContentException(string message) : Exception(message);
