namespace Vuro.ToolKit.Painting;

/// <summary>Where an image is kept.</summary>
/// <param name="Managed">Packed in memory, to be painted on or saved again.</param>
/// <param name="Unmanaged">In the texture's own memory, where its pixels can be read.</param>
/// <param name="Video">On the graphics side, to be shown.</param>
public readonly record struct UserSketchMemoryUse(bool Managed, bool Unmanaged, bool Video);
