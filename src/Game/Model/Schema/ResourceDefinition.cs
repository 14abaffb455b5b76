using System.Collections.Concurrent;
using System.Linq.Expressions;

namespace Ostrevan;

/// <summary>The schema of one type of the account tree: which fields and children its nodes may hold, and which view
/// wraps them.</summary>
public class ResourceDefinition
{
    static readonly ConcurrentDictionary<Type, Func<WrappedResource>> Constructors = new();

    public readonly int Hash;
    public readonly string TypePlural;

    /// <summary>Whether a parent may hold several children of this type.</summary>
    public readonly bool Multiplex;

    public readonly int[] AllowedIntFields;
    public readonly int[] AllowedIntArrayFields;
    public readonly int[] AllowedLongFields;
    public readonly int[] AllowedLongArrayFields;
    public readonly int[] AllowedStringFields;
    public readonly int[] AllowedStringArrayFields;
    public readonly int[] AllowedChildren;

    /// <summary>The long fields that hold the id of another node.</summary>
    public readonly int[] AllowedResourceReferences;

    /// <summary>The class hash of the view, as it travels with a packed view.</summary>
    public readonly int SharpHash;

    public readonly Type SharpType;
    public readonly string TableName;

    Func<WrappedResource>? createView;

    public ResourceDefinition(
        string type, string typePlural, bool multiplex, string[]? allowedIntFields, string[]? allowedIntArrayFields,
        string[]? allowedLongFields, string[]? allowedLongArrayFields, string[]? allowedStringFields,
        string[]? allowedStringArrayFields, string[]? allowedChildren, string[]? allowedResourceReferences,
        Type sharpType, string tableName)
    {
        Hash = ResourceCache.TypeHash[type];
        TypePlural = typePlural == "" ? type + "s" : typePlural;
        Multiplex = multiplex;
        AllowedIntFields = Hashes(allowedIntFields);
        AllowedIntArrayFields = Hashes(allowedIntArrayFields);
        AllowedLongFields = Hashes(Merge(allowedLongFields ?? [], allowedResourceReferences ?? []));
        AllowedLongArrayFields = Hashes(allowedLongArrayFields);
        AllowedStringFields = Hashes(allowedStringFields);
        AllowedStringArrayFields = Hashes(allowedStringArrayFields);
        AllowedChildren = Hashes(allowedChildren);
        AllowedResourceReferences = Hashes(allowedResourceReferences);
        SharpHash = Crypto.DumbHash(sharpType);
        SharpType = sharpType;
        TableName = tableName;
    }

    public string Type => ResourceCache.HashType[Hash];

    public string TypeScriptName => Type + "Resource";

    public bool IntFieldAllowed(int hash) => AllowedIntFields.AsSpan().Contains(hash);
    public bool IntArrayFieldAllowed(int hash) => AllowedIntArrayFields.AsSpan().Contains(hash);
    public bool LongFieldAllowed(int hash) => AllowedLongFields.AsSpan().Contains(hash);
    public bool LongArrayFieldAllowed(int hash) => AllowedLongArrayFields.AsSpan().Contains(hash);
    public bool StringFieldAllowed(int hash) => AllowedStringFields.AsSpan().Contains(hash);
    public bool StringArrayFieldAllowed(int hash) => AllowedStringArrayFields.AsSpan().Contains(hash);
    public bool ChildAllowed(int hash) => AllowedChildren.AsSpan().Contains(hash);

    /// <summary>A new view for nodes of this type, without its node.</summary>
    internal WrappedResource CreateView() => (createView ??= Constructors.GetOrAdd(SharpType, CompileConstructor))();

    static Func<WrappedResource> CompileConstructor(Type view) =>
        Expression.Lambda<Func<WrappedResource>>(Expression.New(view)).Compile();

    /// <summary>Merges two ascending lists into one.</summary>
    static string[] Merge(string[] fields, string[] references)
    {
        var merged = new List<string>(fields.Length + references.Length);
        var next = 0;
        foreach (var reference in references)
        {
            while (next < fields.Length && string.CompareOrdinal(fields[next], reference) < 0)
                merged.Add(fields[next++]);
            merged.Add(reference);
        }
        return [.. merged, .. fields.AsSpan(next)];
    }

    static int[] Hashes(string[]? names)
    {
        if (names == null) return [];
        for (var i = 1; i < names.Length; i++) CheckOrder(names[i - 1], names[i]);
        return Array.ConvertAll(names, name => ResourceCache.TypeHash[name]);
    }

    static void CheckOrder(string previous, string name)
    {
        if (previous == name) throw new InvalidOperationException($"duplicated field {name}");
        if (string.CompareOrdinal(previous, name) > 0)
            throw new InvalidOperationException($"not in alphabetical order! {previous} > {name}");
    }
}
