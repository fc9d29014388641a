namespace Vuro.Engine;

/// <summary>
/// A record that people edit: "content/Resources/(path).json" holds its stored fields, and its first member "$type" the class,
/// which may be left out where only one class is ever asked for. All who load it share one object.
/// </summary>
public abstract class SettingsAsset : EngineObject
{
    /// <summary>An asset of its own with the same data; other assets that it names stay shared.</summary>
    public T Copy<T>() where T : SettingsAsset => (T)ObjectCopier.CopyAsset(this);
}
