using System.Collections;
using System.Reflection;

namespace Vuro.Engine;

/// <summary>
/// Copies live objects with all below them. Stored fields are copied: plain records and lists by value, assets shared,
/// and references to something inside the copied tree point into the copy. Everything else starts anew.
/// </summary>
internal static class ObjectCopier
{
    public static SceneObject Copy(SceneObject original, Transform? parent, bool? active)
    {
        var counterparts = new Dictionary<object, object>(ReferenceEqualityComparer.Instance);
        var components = new List<(Component From, Component To)>();
        using (Scenes.HoldWakes())
        {
            var copy = CopyTree(original, parent, active ?? original.IsActive, counterparts, components);
            foreach (var (from, to) in components) CopyFields(from, to, counterparts);
            foreach (var (_, to) in components) Guard.Run(to, static c => c.OnCopied());
            return copy;
        }
    }

    private static SceneObject CopyTree(SceneObject from, Transform? parent, bool active,
        Dictionary<object, object> counterparts, List<(Component, Component)> components)
    {
        var to = new SceneObject(from.Name, parent, active) { Tag = from.Tag, Layer = from.Layer, HideFlags = from.HideFlags };
        to.Transform.LocalPosition = from.Transform.LocalPosition;
        to.Transform.LocalRotation = from.Transform.LocalRotation;
        to.Transform.LocalScale = from.Transform.LocalScale;
        to.Rest = from.Rest?.Copy();
        counterparts.Add(from, to);
        counterparts.Add(from.Transform, to.Transform);
        foreach (var component in from.Components)
        {
            if (component is Transform || !component.IsAlive) continue;
            var twin = (Component)Activator.CreateInstance(component.GetType(), nonPublic: true)!;
            to.Place(twin);
            counterparts.Add(component, twin);
            components.Add((component, twin));
        }
        foreach (var child in from.Transform.Children) CopyTree(child.Object, to.Transform, child.Object.IsActive, counterparts, components);
        return to;
    }

    /// <summary>A copy of a plain record, list or map, with engine objects shared.</summary>
    public static T CopyData<T>(T value) => (T)CopyValue(value, new Dictionary<object, object>(ReferenceEqualityComparer.Instance))!;

    /// <summary>A settings asset of its own with the same data.</summary>
    public static SettingsAsset CopyAsset(SettingsAsset from)
    {
        var to = (SettingsAsset)Activator.CreateInstance(from.GetType(), nonPublic: true)!;
        CopyFields(from, to, new Dictionary<object, object>(ReferenceEqualityComparer.Instance) { [from] = to });
        return to;
    }

    private static void CopyFields(object from, object to, Dictionary<object, object> counterparts)
    {
        (from as IStorageHooks)?.OnBeforeSerialize();
        foreach (var field in StoredFields.Of(from.GetType())) field.SetValue(to, CopyValue(field.GetValue(from), counterparts));
        (to as IStorageHooks)?.OnAfterDeserialize();
    }

    private static object? CopyValue(object? value, Dictionary<object, object> counterparts)
    {
        if (value is null or string or Type) return value;
        var type = value.GetType();
        if (type.IsPrimitive || type.IsEnum) return value;
        if (type.IsValueType) return HoldsReferences(type) ? CopyRecord(value, type, counterparts) : value;
        if (counterparts.TryGetValue(value, out var twin)) return twin;
        switch (value)
        {
            case EngineObject:
                return value;
            case Array array:
                var elements = (Array)array.Clone();
                counterparts.Add(value, elements);
                if (!type.GetElementType()!.IsPrimitive && elements.Rank == 1)
                    for (var i = 0; i < elements.Length; i++) elements.SetValue(CopyValue(elements.GetValue(i), counterparts), i);
                return elements;
            case IDictionary map when type.GetConstructor(Type.EmptyTypes) != null:
                var pairs = (IDictionary)Activator.CreateInstance(type)!;
                counterparts.Add(value, pairs);
                foreach (DictionaryEntry pair in map) pairs.Add(CopyValue(pair.Key, counterparts)!, CopyValue(pair.Value, counterparts));
                return pairs;
            case IList list when type.GetConstructor(Type.EmptyTypes) != null:
                var items = (IList)Activator.CreateInstance(type)!;
                counterparts.Add(value, items);
                foreach (var item in list) items.Add(CopyValue(item, counterparts));
                return items;
            default:
                return CopyRecord(value, type, counterparts);
        }
    }

    private static object CopyRecord(object value, Type type, Dictionary<object, object> counterparts)
    {
        var constructor = type.GetConstructor(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic, Type.EmptyTypes);
        // Without such a constructor it is a service or a handle, not data.
        if (!type.IsValueType && constructor == null) return value;
        var copy = type.IsValueType ? Activator.CreateInstance(type)! : constructor!.Invoke(null);
        if (!type.IsValueType) counterparts.Add(value, copy);
        CopyFields(value, copy, counterparts);
        return copy;
    }

    private static bool HoldsReferences(Type type) =>
        !type.IsPrimitive && !type.IsEnum && type.Namespace != "System.Numerics" &&
        type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)
            .Any(f => !f.FieldType.IsValueType && f.FieldType != typeof(string) || f.FieldType.IsValueType && f.FieldType != type && HoldsReferences(f.FieldType));
}
