namespace Ostrevan;

/// <summary>The player's account: one tree of resources that the server owns, with typed lists and named
/// properties over it. It changes only through the change sets that the server sends.</summary>
[BlobPack]
public partial class Member : IMemberInfo
{
    public Member(bool validateResources) => ValidateResources = validateResources;

    [BlobPack] public long MemberId { get; set; }
    [BlobPack] public RootResource RootResource { get; set; } = null!;
    public int CohortId { get; set; }
    public string? SupportId { get; set; }

    /// <summary>Whether the whole tree is checked after unpacking and after each change set.</summary>
    public bool ValidateResources { get; }

    /// <summary>Whether the platform forbids this user to see what other players wrote.</summary>
    public Func<bool>? IsPlatformUgcBlocked { get; set; }

    public static Member BlobPackCreate(int typeHash) => new(false);

    /// <summary>Attaches a freshly unpacked tree, so that the lists and flag sets can be read.</summary>
    public virtual void PostUnpack(object? sneakyObject)
    {
        RootResource.OnAdd(this, null, true, null);
        if (ValidateResources)
            RootResource.Validate(null);
        AttachFlagSets();
    }
}
