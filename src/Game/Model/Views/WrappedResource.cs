using System.Diagnostics.CodeAnalysis;
using System.Reflection;

namespace Ostrevan;

/// <summary>The base of every typed view: wraps one node of the account's or a kingdom's tree, and tells its owner's
/// lists when it comes and goes.</summary>
[BlobPack]
public class WrappedResource : INamedByHash
{
    /// <summary>The wrapped node; it is set right after construction.</summary>
    [BlobPack] public Resource Resource = null!;

    /// <summary>The account that owns the tree, once attached; none in a kingdom's tree.</summary>
    public Member? Member;

    /// <summary>The kingdom that owns the tree, once attached; none in an account's tree.</summary>
    public Kingdom? Kingdom;

    public virtual long ResourceId
    {
        get => Resource.ResourceId;
        set => Resource.ResourceId = value;
    }

    public virtual int Hash
    {
        get => Resource.Hash;
        set => Resource.Hash = value;
    }

    public string Type => ResourceCache.HashType[Hash];
    public ResourceDefinition Definition => ResourceCache.HashDefinition[Hash];

    public List<WrappedResource> ResourceFields => Resource.ResourceFields;
    public List<IntField> IntFields => Resource.IntFields;
    public List<IntArrayField> IntArrayFields => Resource.IntArrayFields;
    public List<LongField> LongFields => Resource.LongFields;
    public List<LongArrayField> LongArrayFields => Resource.LongArrayFields;
    public List<StringField> StringFields => Resource.StringFields;
    public List<StringArrayField> StringArrayFields => Resource.StringArrayFields;

    /// <summary>The number of entries; long arrays and string arrays do not count.</summary>
    public int NumField =>
        IntFields.Count + IntArrayFields.Count + LongFields.Count + StringFields.Count + ResourceFields.Count;

    /// <summary>A view of the node's type, not attached yet; none when no such type is registered.</summary>
    public static WrappedResource? Create(Resource resource)
    {
        if (!ResourceCache.HashDefinition.TryGetValue(resource.Hash, out var definition)) return null;
        var view = definition.CreateView();
        view.Resource = resource;
        return view;
    }

    /// <summary>A view without a node, by its class hash; a plain one when no type has that view.</summary>
    public static WrappedResource BlobPackCreate(int typeHash) =>
        ResourceCache.SharpHashDefinition.TryGetValue(typeHash, out var definition) ? definition.CreateView() : new();

    public WrappedResource? GetResource(int hash) => Resource.GetResource(hash);
    public List<WrappedResource> GetResources(int hash) => Resource.GetResources(hash);
    public WrappedResource? GetResourceByResourceId(long resourceId) => Resource.GetResourceByResourceId(resourceId);
    public WrappedResource CreateResource(int hash) => Resource.CreateResourceField(hash);
    public void AddResource(WrappedResource resource) => ResourceFields.Add(resource);

    /// <summary>Checks the view's own invariants, and raises an error when one is broken.</summary>
    public virtual void OnValidate(WrappedResource? parentWrappedResource) { }

    /// <summary>Runs when the view is attached: typed views enter their owner's lists here.</summary>
    public virtual void OnAdd(WrappedResource? parentResource) { }

    /// <summary>Runs when the view is detached: typed views leave their owner's lists here.</summary>
    public virtual void OnRemove(WrappedResource? parentResource) { }

    /// <summary>A short text about the resource, kept when it is removed.</summary>
    public virtual string GetMinimalDescription() => "";

    /// <summary>Attaches the view to its owner: its own hook runs before those of its children.</summary>
    public void OnAdd(Member? member, Kingdom? kingdom, bool recursive, WrappedResource? parentResource)
    {
        if (member != null && kingdom != null) throw new InvalidOperationException("unpossible");

        Member = member;
        Kingdom = kingdom;
        OnAdd(parentResource);
        if (!recursive) return;
        foreach (var child in ResourceFields) child.OnAdd(member, kingdom, recursive: true, this);
    }

    /// <summary>Detaches the view, which keeps its references to the owner.</summary>
    public void OnRemove(bool recursive, WrappedResource? parentResource)
    {
        OnRemove(parentResource);
        if (!recursive) return;
        foreach (var child in ResourceFields) child.OnRemove(recursive: true, this);
    }

    /// <summary>The subtree as plain values by name, with a default for every field that the node lacks.</summary>
    public OrderedDictionary<string, object?> ToObject()
    {
        var values = new OrderedDictionary<string, object?> { ["ResourceId"] = ResourceId };
        ExportFields(values);
        foreach (var child in ResourceFields) ExportChild(child, values);
        ExportDefaults(values);
        foreach (var property in GetType().GetProperties())
            if (property.IsDefined(typeof(ExportToBrannockAttribute))) values[property.Name] = property.GetValue(this);
        return values;
    }

    void ExportFields(OrderedDictionary<string, object?> values)
    {
        foreach (var field in IntFields) values[field.Type] = field.Value;
        foreach (var field in IntArrayFields) values[field.Type] = field.Value;
        foreach (var field in LongFields) values[field.Type] = field.Value;
        foreach (var field in LongArrayFields) values[field.Type] = field.Value;
        foreach (var field in StringFields) values[field.Type] = field.Value;
        foreach (var field in StringArrayFields) values[field.Type] = field.Value;
    }

    static void ExportChild(WrappedResource child, OrderedDictionary<string, object?> values)
    {
        var definition = child.Definition;
        if (!definition.Multiplex)
        {
            values[child.Type] = child.ToObject();
            return;
        }

        values.TryAdd(definition.TypePlural, new List<OrderedDictionary<string, object?>>());
        ((List<OrderedDictionary<string, object?>>)values[definition.TypePlural]!).Add(child.ToObject());
    }

    void ExportDefaults(OrderedDictionary<string, object?> values)
    {
        var definition = Definition;
        AddMissing(definition.AllowedIntFields, 0);
        AddMissing(definition.AllowedIntArrayFields, Array.Empty<int>());
        AddMissing(definition.AllowedLongFields, 0L);
        AddMissing(definition.AllowedLongArrayFields, Array.Empty<long>());
        AddMissing(definition.AllowedStringFields, "");
        AddMissing(definition.AllowedStringArrayFields, Array.Empty<string>());
        AddMissing(definition.AllowedResourceReferences, null);

        void AddMissing(int[] hashes, object? value)
        {
            foreach (var hash in hashes) values.TryAdd(ResourceCache.HashType[hash], value);
        }
    }

    // Fields by the hash of their name or by the name itself; an absent field reads as the default of its kind.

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

    /// <summary>Raises an error for the first entry of the subtree that its schema does not allow.</summary>
    public void Validate(WrappedResource? parentWrappedResource)
    {
        OnValidate(parentWrappedResource);

        var debugName = MakeDebugName(parentWrappedResource, this);
        Check(IntFields, Definition.AllowedIntFields, "int", debugName);
        Check(IntArrayFields, Definition.AllowedIntArrayFields, "int array", debugName);
        Check(LongFields, Definition.AllowedLongFields, "long", debugName);
        Check(LongArrayFields, Definition.AllowedLongArrayFields, "long array", debugName);
        Check(StringFields, Definition.AllowedStringFields, "string", debugName);
        Check(StringArrayFields, Definition.AllowedStringArrayFields, "string array", debugName);

        for (var i = 0; i < ResourceFields.Count; i++)
        {
            CheckChild(i, debugName);
            ResourceFields[i].Validate(this);
        }
    }

    public static string MakeDebugName(WrappedResource? parent, WrappedResource item) =>
        parent == null
            ? $"{item.Type}[{item.ResourceId}]"
            : $"{parent.Type}[{parent.ResourceId}]->{item.Type}[{item.ResourceId}]";

    static void Check<T>(List<T> fields, int[] allowed, string kind, string debugName) where T : INamedByHash
    {
        foreach (var field in fields)
        {
            if (allowed.Contains(field.Hash)) continue;
            throw new InvalidOperationException(
                $"{debugName} has disallowed {kind} field {ResourceCache.HashType[field.Hash]}");
        }
    }

    void CheckChild(int index, string debugName)
    {
        var child = ResourceFields[index];
        if (!Definition.ChildAllowed(child.Hash))
            throw new InvalidOperationException($"{debugName} has disallowed resource field {child.Type}");

        if (!child.Definition.Multiplex && ResourceFields.FindIndex(index + 1, later => later.Hash == child.Hash) >= 0)
            throw new InvalidOperationException($"{debugName} has more than one {child.Type}");
    }
}
