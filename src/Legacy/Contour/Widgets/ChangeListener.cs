namespace Vuro.ToolKit.LegacyDrawing;

/// <summary>Calls back when a value is another one than last time, and for the very first one.</summary>
public sealed class ChangeListener<T>(Action callback)
{
    public readonly Action callback = callback;

    /// <summary>With a value that is known already, only another one calls back.</summary>
    public ChangeListener(Action callback, T value) : this(callback) => (SavedValue, IsInitialized) = (value, true);

    public T? SavedValue { get; private set; }
    public bool IsInitialized { get; private set; }

    /// <summary>Whether the last value was another one; not for the first.</summary>
    public bool IsChanged { get; private set; }

    public void Update(T value)
    {
        IsChanged = IsInitialized && !EqualityComparer<T>.Default.Equals(value, SavedValue);
        if (IsInitialized && !IsChanged) return;
        callback.Raise();
        (SavedValue, IsInitialized) = (value, true);
    }
}
