namespace Ostrevan.Client;

/// <summary>Whether shards that are for sale are of any use to what the active hero wears.</summary>
static class ShardUse
{
    /// <summary>None for other goods, and where something can take them.</summary>
    public static string? TellWhyNot(ResourceChange? goods, Member member) =>
        goods is ChangeIntAdd shards && ResourceCache.HashType.GetValueOrDefault(shards.Hash) is { } name
            && name.StartsWith("Shard", StringComparison.Ordinal) && !FindWorn(member).Any(worn => CanTake(worn, shards.Hash, member))
                ? "[SHARD_NOT_NEEDED_YET]" : null;

    static bool CanTake(ICollectable worn, int shards, Member member) =>
        ResourceCache.GetShardResourceHash(worn.ShardType) == shards && worn.CanGainLevel(member);

    static IEnumerable<ICollectable> FindWorn(Member member) => member.GetActiveHero()?.ActiveLoadout is not { } loadout ? []
        : member.Items.Concat<ICollectable>(member.NormalSpells).Concat(member.Minions)
            .Where(owned => loadout.GetCollectableEquipSlot(owned) != "");
}
