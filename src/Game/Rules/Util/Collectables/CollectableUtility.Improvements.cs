namespace Ostrevan.Utility;

// What the active hero gains by a collectable.
public static partial class CollectableUtility
{
    /// <summary>Whether the active hero gains by putting it on: in a free place, or in place of something that does less.</summary>
    public static bool IsImprovement(this ICollectable collectable, Member member) =>
        member.GetActiveHero() is { } hero && collectable.IsImprovement(hero, collectable.GetRivals(member));

    /// <param name="rivals">For whoever asks for many that fit the same places.</param>
    public static bool IsImprovement(this ICollectable collectable, HeroResource hero, IReadOnlyList<ICollectable?> rivals)
    {
        if (rivals.Any(worn => worn?.ResourceId == collectable.ResourceId)) return false;
        if (collectable.GetBaseData<SpellData>() is not { } spell) return rivals.Any(IsGain);
        if (!hero.CanCast(spell)) return false;
        // Casting the same from two places is no gain.
        var copies = rivals.Where(worn => worn?.CollectableId == collectable.CollectableId).ToArray();
        return (copies.Length > 0 ? copies : rivals).Any(IsGain);

        bool IsGain(ICollectable? worn) => collectable.IsImprovementOn(worn, hero.Level);
    }

    /// <summary>Whether it does more in the same place. Neither its score nor what it is worn for may fall. Spells do different things,
    /// so they are better or worse only than others of their name.</summary>
    public static bool IsImprovementOn(this ICollectable collectable, ICollectable? worn, int heroLevel)
    {
        if (worn == null) return true;
        if (collectable.IsSpell() && collectable.CollectableId != worn.CollectableId) return false;
        var score = collectable.GetGearScore(heroLevel) - worn.GetGearScore(heroLevel);
        if (score < 0) return false;
        var strength = GetStrength(collectable) - GetStrength(worn);
        return strength > 0 || strength == 0 && score > 0;

        int GetStrength(ICollectable piece) => piece.CreateLoadoutProgress(heroLevel) switch
        {
            ItemDataProgress item => item.GetPrimaryStatValue(),
            // Minions have no score. What they add in duels grows with their level.
            MinionDataProgress minion => Math.Min(minion.Level, heroLevel),
            _ => 0,
        };
    }

    /// <summary>What the active hero has in each open place that the collectable fits, as good as it is for him; null for a free
    /// one.</summary>
    public static IReadOnlyList<ICollectable?> GetRivals(this ICollectable collectable, Member member)
    {
        if (member.GetActiveHero() is not { ActiveLoadout: { } loadout } hero) return [];
        IEnumerable<ICollectable?> worn = collectable.GetBaseData<object>() switch
        {
            ItemData item => item.Type.AvailableEquipSlots().Select(slot => member.GetItem(loadout.GetEquippedItemResourceId(slot))),
            SpellData { IsUltimateSpell: true } => [],
            SpellData => Enumerable.Range(0, LoadoutResource.UltimateSpellEquipSlot).Where(hero.IsSpellEquipSlotUnlocked)
                .Select(slot => member.GetSpell(loadout.GetSpellAtEquipSlotIndex(slot))),
            MinionData => Enumerable.Range(0, ResourceCache.MaxEquippedMinions)
                .Select(slot => member.GetMinion(loadout.GetEquippedMinionResourceId(slot))),
            var record => throw new NotSupportedException("Unkown game data: " + record?.GetType().FullName),
        };
        return [.. worn.Select(rival => rival?.CreateLoadoutProgress(hero.Level))];
    }
}
