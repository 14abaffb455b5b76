using System.Diagnostics.CodeAnalysis;

namespace Ostrevan;

// Fields by the hash of their name or by the name itself; an absent field reads as the default of its kind.
public partial class WrappedResource
{
    public virtual int GetInt(int hash) => Resource.GetInt(hash, 0);
    public int GetInt(string name) => GetInt(ResourceCache.TypeHash[name]);
    public int GetInt(int hash, int defaultValue) => Resource.GetInt(hash, defaultValue);
    public int GetInt(string name, int defaultValue) => GetInt(ResourceCache.TypeHash[name], defaultValue);

    public long GetLong(int hash) => Resource.GetLong(hash, 0);
    public long GetLong(string name, long defaultValue) =>
        Resource.GetLong(ResourceCache.TypeHash[name], defaultValue);

    public string GetString(int hash) => GetString(hash, "");
    public string GetString(string name) => GetString(name, "");

    [return: NotNullIfNotNull(nameof(defaultValue))]
    public string? GetString(int hash, string? defaultValue) => Resource.GetString(hash, defaultValue) ?? defaultValue;

    [return: NotNullIfNotNull(nameof(defaultValue))]
    public string? GetString(string name, string? defaultValue) =>
        GetString(ResourceCache.TypeHash[name], defaultValue);

    public int[]? GetIntArray(string name) => GetIntArray(name, null);
    public int[]? GetIntArray(int hash, int[]? defaultValue) => Resource.GetIntArray(hash, defaultValue);
    public int[]? GetIntArray(string name, int[]? defaultValue) =>
        GetIntArray(ResourceCache.TypeHash[name], defaultValue);

    public long[]? GetLongArray(string name) => GetLongArray(name, null);
    public long[]? GetLongArray(int hash, long[]? defaultValue) => Resource.GetLongArray(hash, defaultValue);
    public long[]? GetLongArray(string name, long[]? defaultValue) =>
        GetLongArray(ResourceCache.TypeHash[name], defaultValue);

    public string[]? GetStringArray(string name) => GetStringArray(name, null);
    public string[]? GetStringArray(int hash, string[]? defaultValue) => Resource.GetStringArray(hash, defaultValue);
    public string[]? GetStringArray(string name, string[]? defaultValue) =>
        GetStringArray(ResourceCache.TypeHash[name], defaultValue);

    public IntField? GetIntField(int hash) => Resource.GetIntField(hash);
    public IntArrayField? GetIntArrayField(int hash) => Resource.GetIntArrayField(hash);
    public LongField? GetLongField(int hash) => Resource.GetLongField(hash);
    public LongArrayField? GetLongArrayField(int hash) => Resource.GetLongArrayField(hash);
    public StringField? GetStringField(int hash) => Resource.GetStringField(hash);
    public StringArrayField? GetStringArrayField(int hash) => Resource.GetStringArrayField(hash);

    public IntField CreateIntField(int hash, int value) => Resource.CreateIntField(hash, value);
    public IntArrayField CreateIntArrayField(int hash, int[]? value) => Resource.CreateIntArrayField(hash, value);
    public LongField CreateLongField(int hash, long value) => Resource.CreateLongField(hash, value);
    public LongArrayField CreateLongArrayField(int hash, long[]? value) => Resource.CreateLongArrayField(hash, value);
    public StringField CreateStringField(int hash, string? value) => Resource.CreateStringField(hash, value);
    public StringArrayField CreateStringArrayField(int hash, string[]? value) =>
        Resource.CreateStringArrayField(hash, value);

    public void AddIntField(IntField field) => IntFields.Add(field);
    public void AddIntArrayField(IntArrayField field) => IntArrayFields.Add(field);
    public void AddLongField(LongField field) => LongFields.Add(field);
    public void AddLongArrayField(LongArrayField field) => LongArrayFields.Add(field);
    public void AddStringField(StringField field) => StringFields.Add(field);
    public void AddStringArrayField(StringArrayField field) => StringArrayFields.Add(field);
}
