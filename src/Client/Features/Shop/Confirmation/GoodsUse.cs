using static Ostrevan.LocalizationCodesUtility;

namespace Ostrevan.Client;

/// <summary>Why players may not want to pay for something.</summary>
static class GoodsUse
{
    /// <summary>They take crystals for their work, too.</summary>
    static readonly string[] paidInCrystals = ["Armorer", "Artisan", "Fae", "Guard", "Seneschal", "Weaponsmith"];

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
        return member.FollowerRetinue.Find(follower => ResourceCache.FollowerCrystalResourceName(follower.Type) == name) is { } owner
            && owner.Level >= owner.UpgradeLevelCap && !paidInCrystals.Contains(owner.Type)
                ? "[CRYSTALS_NOT_NEEDED_BY_N]".Localize(CitadelFollowerName(owner.Type).Localize()) : null;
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
