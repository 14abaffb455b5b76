namespace Ostrevan;

/// <summary>The client's copy of the player's kingdom: one tree of resources, which only change sets alter.</summary>
[BlobPack]
public sealed partial class Kingdom(bool validateResources) : IKingdomInfo
{
    public bool ValidateResources = validateResources;

    [BlobPack] public long KingdomId { get; set; }
    [BlobPack] public int Active { get; set; }
    [BlobPack] public KingdomResource KingdomResource { get; set; } = null!;
    [BlobPack] public MinimalPublicMemberInfo?[] UgcMemberInfo { get; set; } = [];

    public int CohortId { get; set; }

    /// <summary>Newest first.</summary>
    public List<KingdomActivityResource> ActivityLog = [];

    public event Action<ResourceChange, long, object?>? OnResourceChangeAppliedEvent;

    public static Kingdom BlobPackCreate(int typeHash) => new(validateResources: false);

    /// <summary>Attaches the unpacked tree, which fills the lists.</summary>
    public void PostUnpack(object? sneakyObject)
    {
        KingdomResource.OnAdd(null, this, true, null);
        if (ValidateResources) KingdomResource.Validate(null);
    }

    public void ApplyChangeSet(
        ChangeSet changeSet, RNGoddess? rng = null, object? sneakyObject = null, bool capResource = true)
    {
        ChangeSetWalk.Apply(changeSet, KingdomResource, sneakyObject, change =>
        {
            change.Apply(null, this, KingdomResource, rng, changeSet.Date, capResource, sneakyObject);
            OnResourceChangeAppliedEvent?.Invoke(change, changeSet.Date, sneakyObject);
        });
        if (ValidateResources) KingdomResource.Validate(null);
    }
}
