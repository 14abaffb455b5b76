using System.Reflection;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Ostrevan.Utility;

/// <summary>The one road between JSON text and objects, so that every data file is read by the same rules.</summary>
public static class JsonUtility
{
    const BindingFlags PublicInstance = BindingFlags.Public | BindingFlags.Instance;

    static readonly JsonSerializerSettings WriterSettings =
        new() { ReferenceLoopHandling = ReferenceLoopHandling.Ignore };

    public static T? DeserializeObject<T>(string json) => JsonConvert.DeserializeObject<T>(json);

    public static T? DeserializeObject<T>(string json, params JsonConverter[] converters) =>
        JsonConvert.DeserializeObject<T>(json, converters);

    public static T? DeserializeObject<T>(string json, JsonSerializerSettings serializerSettings) =>
        JsonConvert.DeserializeObject<T>(json, serializerSettings);

    public static object? DeserializeObjectUsingType(string json, Type type) =>
        JsonConvert.DeserializeObject(json, type);

    public static string SerializeObject(object? obj, bool pretty = false) =>
        JsonConvert.SerializeObject(obj, pretty ? Formatting.Indented : Formatting.None, WriterSettings);

    public static PropertyInfo[] GetSerializedPropertyInfos(Type type) => type.GetProperties(PublicInstance);

    public static FieldInfo[] GetSerializedTypeFields(Type type) => type.GetFields(PublicInstance);

    /// <summary>Reads a JSON object into the class that its members call for.</summary>
    public abstract class CreationConverter<T> : JsonConverter
    {
        /// <summary>A new, still empty instance of the class that fits the JSON object.</summary>
        protected abstract T Create(Type objectType, JObject jObject);

        public override bool CanWrite => false;

        public override bool CanConvert(Type objectType) => typeof(T).IsAssignableFrom(objectType);

        public override object? ReadJson(
            JsonReader reader, Type objectType, object? existingValue, JsonSerializer serializer)
        {
            if (reader.TokenType == JsonToken.Null) return null;
            var tree = JObject.Load(reader);
            object target = Create(objectType, tree)!;
            using var treeReader = tree.CreateReader();
            treeReader.Culture = reader.Culture;
            treeReader.DateParseHandling = reader.DateParseHandling;
            treeReader.DateTimeZoneHandling = reader.DateTimeZoneHandling;
            treeReader.FloatParseHandling = reader.FloatParseHandling;
            serializer.Populate(treeReader, target);
            return target;
        }

        public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer) =>
            serializer.Serialize(writer, value);

        protected static bool FieldExists(string fieldName, JObject jObject) => jObject.ContainsKey(fieldName);
    }
}
