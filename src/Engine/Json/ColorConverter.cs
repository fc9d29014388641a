using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Vuro.Engine;

/// <summary>Also reads colours as people write them: "#FF6F61", or "#FF6F6180" with an alpha.</summary>
internal sealed class ColorConverter : JsonConverter<Color>
{
    public override bool CanWrite => false;

    public override void WriteJson(JsonWriter writer, Color value, JsonSerializer serializer) => throw new NotSupportedException();

    public override Color ReadJson(JsonReader reader, Type objectType, Color existingValue, bool hasExistingValue, JsonSerializer serializer)
    {
        if (reader.Value is not string text)
        {
            var parts = JObject.Load(reader);
            return new Color(Part("R", existingValue.R), Part("G", existingValue.G), Part("B", existingValue.B), Part("A", existingValue.A));

            float Part(string name, float otherwise) => parts.GetValue(name, StringComparison.OrdinalIgnoreCase)?.Value<float>() ?? otherwise;
        }
        return Color32.TryParse(text, out var color) ? color
            : throw new JsonSerializationException($"{reader.Path}: \"{text}\" is no colour; write it as \"#FF6F61\".");
    }
}
