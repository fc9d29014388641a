using Vuro.ToolKit.Scenario.Extensions;

namespace Vuro.ToolKit.Scenario.TextWithFields;

/// <summary>
/// What a script's object fields refer to. A slot holds a path seen from the script's own scene object (empty: that object
/// itself, null: nothing), or ♥ and the number of an asset.
/// </summary>
public sealed class SerializableObjectArray
{
    public const char AssetMarkChar = '\u2665';

    public List<string?> patches = [];
    public List<EngineObject?> objects = [];

    public int Length => patches.Count;

    public EngineObject? this[int index, SceneObject? root]
    {
        get
        {
            var path = patches[index];
            if (path is not [AssetMarkChar, ..]) return root.RestorePath(path);
            return int.TryParse(path.AsSpan(1), NumberStyles.Integer, CultureInfo.InvariantCulture, out var asset) &&
                asset >= 0 && asset < objects.Count ? objects[asset] : null;
        }
        set
        {
            if (index < Length) patches[index] = (value as SceneObject).GeneratePath(root);
        }
    }

    /// <summary>Appends a slot that refers to nothing yet.</summary>
    public void Insert(SceneObject? root) => patches.Add(null);

    /// <summary>Editors call it after a change. A script needs nothing done: its asset is stored as it is.</summary>
    public void SetDirty(EngineObject? obj) { }
}
