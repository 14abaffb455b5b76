namespace Ostrevan;

/// <summary>The registry of the account's schema: every name with its hash, and the definition of every type. Each
/// thread has a copy of its own, generated on first use; callers only read it.</summary>
public partial class ResourceCache
{
    [ThreadStatic] static Dictionary<string, ResourceDefinition>? _TypeDefinition;
    [ThreadStatic] static Dictionary<int, ResourceDefinition>? _HashDefinition;
    [ThreadStatic] static Dictionary<int, ResourceDefinition>? _SharpHashDefinition;
    [ThreadStatic] static Dictionary<string, int>? _TypeHash;
    [ThreadStatic] static Dictionary<int, string>? _HashType;

    public static Dictionary<string, ResourceDefinition> TypeDefinition => Generated(ref _TypeDefinition);
    public static Dictionary<int, ResourceDefinition> HashDefinition => Generated(ref _HashDefinition);

    /// <summary>By the class hash of the view; of types that share a view, the last one.</summary>
    public static Dictionary<int, ResourceDefinition> SharpHashDefinition => Generated(ref _SharpHashDefinition);

    public static Dictionary<string, int> TypeHash => Generated(ref _TypeHash);
    public static Dictionary<int, string> HashType => Generated(ref _HashType);

    static T Generated<T>(ref T? table) where T : class
    {
        if (table == null) Generate();
        return table!;
    }

    static void Generate()
    {
        if (_TypeDefinition != null) return;

        // Stored while still empty: the definitions and name builders below read them.
        _TypeDefinition = [];
        _HashDefinition = [];
        _SharpHashDefinition = [];
        _TypeHash = [];
        _HashType = [];

        HashTypes(ResourceNames.Placeholders);
        HashTypes(ResourceNames.Types);
        HashTypes(ResourceNames.Fields);
        GenerateCategories();
        foreach (var type in ResourceCatalogue.Types) AddDefinition(type.CreateDefinition());
    }

    internal static void HashTypes(string[] names)
    {
        string? previous = null;
        foreach (var name in names)
        {
            if (string.CompareOrdinal(previous, name) > 0)
                throw new InvalidOperationException($"not in alphabetical order! {previous} -> {name}");

            var hash = Crypto.DumbHash(name);
            TypeHash[name] = hash;
            HashType[hash] = name;
            previous = name;
        }
    }

    static void AddDefinition(ResourceDefinition definition)
    {
        TypeDefinition[definition.Type] = definition;
        HashDefinition[definition.Hash] = definition;
        SharpHashDefinition[definition.SharpHash] = definition;
    }
}
