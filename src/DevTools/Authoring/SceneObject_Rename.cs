using Vuro.ToolKit.Core.Engine.Extensions;

namespace Vuro.ToolKit.AnimatorsTools;

/// <summary>Renames its object and all below it.</summary>
public sealed class SceneObject_Rename : Component
{
    /// <summary>What to replace; when empty, <see cref="to"/> comes in front of every name.</summary>
    public string from = "";

    public string to = "";

    public void rename() =>
        Transform.WalkHierarchy(t => { t.Object.Name = from == "" ? to + t.Object.Name : t.Object.Name.Replace(from, to); });
}
