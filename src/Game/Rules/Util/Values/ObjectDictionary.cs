using Newtonsoft.Json;

namespace Ostrevan;

/// <summary>A bag of named values of any type.</summary>
[JsonConverter(typeof(ObjectDictionaryConverter))]
public class ObjectDictionary
{
    public Dictionary<string, object?> Fields { get; set; } = [];

    public ObjectDictionary()
    {
    }

    /// <param name="kvplist">Alternating keys and values.</param>
    public ObjectDictionary(params object?[]? kvplist)
    {
        if (kvplist == null) return;
        if (kvplist.Length % 2 != 0)
        {
            Debug.LogError("GenericObject: attempted ctor with odd object count for key value pair list ");
            return;
        }
        for (var i = 0; i < kvplist.Length; i += 2)
        {
            if (kvplist[i] is string) continue;
            Debug.LogErrorFormat("GenericObject: attempted ctor with {0}th param not a string", i);
            return;
        }
        for (var i = 0; i < kvplist.Length; i += 2)
            Set((string)kvplist[i]!, kvplist[i + 1]);
    }

    public object? Get(string key) => Fields.GetValueOrDefault(key);

    public void Set(string key, object? val) => Fields[key] = val;

    public int GetInt(string key, int def = 0) => (int)(Get(key) ?? def);

    public long GetLong(string key, long def = 0) => (long)(Get(key) ?? def);

    public bool GetBool(string key, bool def = false) => (bool)(Get(key) ?? def);

    public string? GetString(string key, string? def = null) => (string?)(Get(key) ?? def);

    public string toString() => ToString()!;
}
