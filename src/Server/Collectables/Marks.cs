using static Ostrevan.Utility.CollectableUtility;

namespace Ostrevan.Server.Collectables;

/// <summary>What players mark on their collectables: a lock, and that they have looked at them.</summary>
static class Marks
{
    const int News = FlagTypes.CallToAttention | FlagTypes.New;

    /// <param name="flags">As the player's side knows them: only the lock, and news that are gone, are taken from there.</param>
    /// <param name="isFirst">The player has seen none of this sort before.</param>
    public static IEnumerable<ResourceChange> Set(Member member, CollectableKind kind, ICollectable collectable, int flags, bool isFirst)
    {
        var marked = (collectable.Flags & ~FlagTypes.UserLocked & (flags | ~News)) | (flags & FlagTypes.UserLocked);
        if (marked != collectable.Flags) yield return new ChangeNavigate(collectable.ResourceId, new ChangeIntSet("Flags", marked));
        var sort = collectable.CollectableId - kind.FirstId;
        if (isFirst && !kind.SeenFlags(member).IsSet(sort)) yield return new ChangeBitArrayFlagAdd($"Unique{kind.Requests.Kind}Seen", sort);
    }
}
