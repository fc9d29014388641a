using Vuro.ToolKit.Painting;

namespace Workshop;

/// <param name="Tool">What it paints with.</param>
/// <param name="Drawing">Shows where it is while it paints again.</param>
public sealed record ReplayPencil(PaintingTool Tool, SceneObject Drawing);
