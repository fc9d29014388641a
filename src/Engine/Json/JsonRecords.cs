using Newtonsoft.Json;

namespace Vuro.Engine;

/// <summary>
/// Plain records as JSON: their stored fields under their own names, in the order of declaration, enumerations as numbers,
/// assets by their resource path, records of an abstract class with their class in "$type". Reading also takes enumerations
/// by name, ignores unknown members and leaves missing ones as they are. Maps are not part of this form; see
/// <see cref="JsonValues"/> for those. Text that does not fit throws.
/// </summary>
public static class JsonRecords
{
    private static readonly JsonSerializer Serializer = JsonText.MakeSerializer(new RecordContracts());

    public static string Write(object record, bool indented = false) => JsonText.Write(Serializer, record, indented);

    /// <summary>A new record; none for a text that is empty or "null".</summary>
    public static T? Read<T>(string json) where T : class => (T?)JsonText.Read(Serializer, json, typeof(T));

    /// <summary>Fills an existing record.</summary>
    public static void ReadInto(object record, string json) => JsonText.ReadInto(Serializer, json, record);
}
