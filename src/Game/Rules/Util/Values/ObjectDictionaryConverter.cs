using Newtonsoft.Json;

namespace Ostrevan;

/// <summary>Writes the bag as a plain JSON object. It is never read back.</summary>
public class ObjectDictionaryConverter : JsonConverter
{
    public override bool CanConvert(Type objectType) => objectType == typeof(ObjectDictionary);

    public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer) =>
        serializer.Serialize(writer, ((ObjectDictionary)value!).Fields);

    public override object? ReadJson(
        JsonReader reader, Type objectType, object? existingValue, JsonSerializer serializer)
    {
        reader.Skip();
        return null;
    }
}
