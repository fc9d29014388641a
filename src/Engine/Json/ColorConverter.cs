using System.Globalization;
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
        if (text.Length is not (7 or 9) || text[0] != '#' || !uint.TryParse(text.AsSpan(1), NumberStyles.HexNumber, CultureInfo.InvariantCulture, out var bits))
            throw new JsonSerializationException($"{reader.Path}: \"{text}\" is no colour; write it as \"#FF6F61\".");
        if (text.Length == 7) bits = bits << 8 | 0xFF;
        return new Color32((byte)(bits >> 24), (byte)(bits >> 16), (byte)(bits >> 8), (byte)bits);
    }
}
