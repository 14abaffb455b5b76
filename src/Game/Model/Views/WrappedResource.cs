namespace Ostrevan;

/// <summary>The base of every typed view: wraps one node of the account's or a kingdom's tree, and tells its owner's
/// lists when it comes and goes.</summary>
[BlobPack]
public partial class WrappedResource : INamedByHash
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

        (Member, Kingdom) = (member, kingdom);
        OnAdd(parentResource);
        if (!recursive) return;
        foreach (var child in ResourceFields) child.OnAdd(member, kingdom, true, this);
    }

    /// <summary>Detaches the view, which keeps its references to the owner.</summary>
    public void OnRemove(bool recursive, WrappedResource? parentResource)
    {
        OnRemove(parentResource);
        if (!recursive) return;
        foreach (var child in ResourceFields) child.OnRemove(true, this);
    }
}
