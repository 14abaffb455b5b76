using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Ostrevan.Client;

/// <summary>The data assets of one kind, each by its address, as a file of the content lists them. Where there are several classes
/// of a kind, each record says its own.</summary>
public sealed class DataAssetSource<T>(Content content, string file) : IAssetSource where T : DataAsset
{
    const string ClassEntry = "Class";

    static readonly JsonSerializer serializer = JsonSerializer.Create(new JsonSerializerSettings
    {
        MissingMemberHandling = MissingMemberHandling.Error, ObjectCreationHandling = ObjectCreationHandling.Replace,
    });

    Dictionary<string, JObject>? records;

    public IEnumerable<string> Addresses => Records.Keys;

    Dictionary<string, JObject> Records =>
        records ??= content.ReadText(file) is { } json ? JsonConvert.DeserializeObject<Dictionary<string, JObject>>(json)! : [];

    public bool Exists(string address) => Records.ContainsKey(address);

    public EngineObject Create(string address)
    {
        var record = (JObject)Records[address].DeepClone();
        var name = (string?)record[ClassEntry];
        record.Remove(ClassEntry);
        var type = name == null ? typeof(T) : typeof(T).Assembly.GetType($"{typeof(T).Namespace}.{name}");
        if (type?.IsAssignableTo(typeof(T)) != true) throw new FormatException($"{file} knows no class '{name}'");
        var asset = (T)record.ToObject(type, serializer)!;
        asset.Name = address;
        return asset;
    }
}
