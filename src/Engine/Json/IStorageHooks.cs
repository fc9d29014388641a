namespace Vuro.Engine;

/// <summary>Data that takes another shape while it is stored, copied or sent: a map, for one, travels as two arrays.</summary>
public interface IStorageHooks
{
    /// <summary>Comes right before the stored fields are read.</summary>
    void OnBeforeSerialize();

    /// <summary>Comes right after the stored fields were filled.</summary>
    void OnAfterDeserialize();
}
