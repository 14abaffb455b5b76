using static Ostrevan.LocalizationCodesUtility;

namespace Ostrevan.Client;

/// <summary>Why players may not want to pay for something.</summary>
static class GoodsUse
{
    /// <summary>None for most goods, and where something can take them. Looks tell how else they can be had.</summary>
    public static string? TellWhyNot(ResourceChange? goods, Member member)
    {
        if (goods is ChangeSkinGroupAdd look)
            return SkinGroup.IsUnlocked(member, look.Profession, look.SkinIndex) ? null
                : LocalizationUtility.SkinLockedDescription($"{look.Profession}", look.SkinIndex).Localize();
        if (goods is not ChangeIntAdd) return null;
        var hash = goods.GetResourceHash();
        if (ResourceCache.HashType.GetValueOrDefault(hash) is not { } name) return null;
        if (name.StartsWith("Shard", StringComparison.Ordinal))
            return TellWhyNoShards([.. FindUsed(member).Where(used => ResourceCache.GetShardResourceHash(used.ShardType) == hash)], member);
        var owner = ResourceCache.FindFollowerOfCrystal(name);
        return owner == 0 ? null : TellWhyNoCrystals(owner, member);
    }

    /// <summary>A kingdom's bazaar has them for all who sit there, however far they are.</summary>
    static string? TellWhyNoCrystals(int follower, Member member)
    {
        var name = ResourceCache.HashType[follower];
        if (!member.TryGetFollower(follower, out var owner) || owner.Level == 0) return CitadelDescription(name, locked: true).Localize();
        return owner.NeedsCrystals ? null : "[CRYSTALS_NOT_NEEDED_BY_N]".Localize(CitadelFollowerName(name).Localize());
    }

    /// <param name="takers">What is levelled up with them.</param>
    static string? TellWhyNoShards(ICollectable[] takers, Member member) =>
        Array.Exists(takers, taker => taker.CanGainLevel(member)) ? null
        : takers.Length > 0 && Array.TrueForAll(takers, taker => taker.CountUpgradeSteps() == 0) ? "[SHARD_NOT_NEEDED]".Localize()
        : "[SHARD_NOT_NEEDED_YET]".Localize();

    /// <summary>Minions also run errands, and nobody has to take them along for that.</summary>
    static IEnumerable<ICollectable> FindUsed(Member member) => member.Minions.Concat<ICollectable>(
        member.GetActiveHero()?.ActiveLoadout is not { } loadout ? []
            : member.Items.Concat<ICollectable>(member.NormalSpells).Where(owned => loadout.GetCollectableEquipSlot(owned) != ""));
}
