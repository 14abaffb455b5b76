namespace Ostrevan.Client;

/// <summary>What the active hero would do well to put on.</summary>
static class BetterGear
{
    /// <summary>Gear that beats what is worn in one of its places, and spells for which a place is free.</summary>
    public static bool IsWorthWearing(ICollectable owned, Member member)
    {
        if (member.GetActiveHero() is not { ActiveLoadout: { } loadout } hero || loadout.GetCollectableEquipSlot(owned) != "") return false;
        if (owned is ItemResource item) return item.IsImprovement(member) && !IsWeakerThanWorn(item, member, hero);
        var worn = loadout.GetSpellLoadout(includeUltimate: false);
        return owned.GetBaseData<SpellData>() is { IsUltimateSpell: false }
            && Enumerable.Range(0, worn.Length).Any(slot => worn[slot] == 0 && hero.IsSpellEquipSlotUnlocked(slot))
            && !worn.Any(id => member.GetSpell(id)?.CollectableId == owned.CollectableId);
    }

    static bool IsWeakerThanWorn(ItemResource item, Member member, HeroResource hero) =>
        item.GetBaseData<ItemData>()!.Type.AvailableEquipSlots()
            .All(slot => member.GetItem(hero.ActiveLoadout!.GetEquippedItemResourceId(slot)) is { } worn && IsWeaker(item, worn, hero));

    /// <summary>A piece may have the higher score and yet do less of what it is worn for.</summary>
    public static bool IsWeaker(ICollectable gear, ICollectable worn, HeroResource hero)
    {
        return ValueOf(gear) < ValueOf(worn);

        int ValueOf(ICollectable piece) =>
            piece.CreateLoadoutProgress(hero.Level) is ItemDataProgress item ? CharacterStatExtensions.GetPrimaryStatValue(item) : 0;
    }

    /// <summary>Whether the next step can be paid and makes the active hero stronger, for whom gear and spells are never above his own
    /// level.</summary>
    public static bool IsWorthUpgrading(ICollectable? owned, Member member) => owned != null && owned.CanUpgrade(member)
        && (owned.GetUpgradeStep(1).Rarity > owned.RarityIndex || owned.IsMinion() || owned.ActualLevel < member.GetActiveHero()?.Level);

    /// <summary>The best that the player has not looked at yet.</summary>
    public static ICollectable? FindNew(Member member) => member.GetActiveHero() is not { } hero ? null
        : member.Items.Concat<ICollectable>(member.NormalSpells)
            .Where(owned => (owned.Flags & CollectableUtility.FlagTypes.New) != 0 && IsWorthWearing(owned, member))
            .MaxBy(owned => owned.GetGearScore(hero.Level));

    /// <summary>What would help most of all that lies unused: a spell for a free place, or else gear for the weakest one.</summary>
    public static ICollectable? FindBest(Member member) => member.GetActiveHero() is not { } hero ? null
        : member.NormalSpells.Concat<ICollectable>(member.Items).Where(owned => IsWorthWearing(owned, member))
            .MaxBy(owned => (owned.IsSpell(), owned.GetGearScore(hero.Level) - FindWornScore(owned, member, hero)));

    /// <summary>Of what would make room.</summary>
    static float FindWornScore(ICollectable gear, Member member, HeroResource hero) => gear.GetBaseData<ItemData>() is not { } item ? 0
        : item.Type.AvailableEquipSlots().Min(slot =>
            member.GetItem(hero.ActiveLoadout!.GetEquippedItemResourceId(slot))?.GetGearScore(hero.Level) ?? 0);

    /// <summary>Gear that beats what is worn, and all that the player would keep for the same place. The best comes first.</summary>
    /// <param name="leaving">By resource id.</param>
    public static ItemResource[] FindMissed(IReadOnlySet<long> leaving, Member member)
    {
        if (member.GetActiveHero() is not { ActiveLoadout: { } loadout } hero) return [];
        return [.. member.Items.Where(item => loadout.GetCollectableEquipSlot(item) == "")
            .GroupBy(item => item.GetBaseData<ItemData>()?.Type)
            .Select(kind => kind.MaxBy(item => (item.GetGearScore(hero.Level), !leaving.Contains(item.ResourceId)))!)
            .Where(best => leaving.Contains(best.ResourceId) && IsWorthWearing(best, member))
            .OrderByDescending(best => best.GetGearScore(hero.Level))];
    }

    public const int NoFreeSlot = -1;

    /// <summary>Where it would go; none when it cannot be worn, or is worn already. A spell may have to push out another.</summary>
    public static int? FindSlot(ICollectable collectable, Member member)
    {
        if (member.GetActiveHero() is not { ActiveLoadout: { } loadout } hero) return null;
        if (collectable.IsGear() && DataManager<ItemData>.Get(collectable.CollectableId) is { } item)
        {
            var slots = item.Type.AvailableEquipSlots();
            if (slots.Any(slot => loadout.GetEquippedItemResourceId(slot) == collectable.ResourceId)) return null;
            // An empty one, or else the last.
            return (int)slots.Where(slot => loadout.GetEquippedItemResourceId(slot) == 0).DefaultIfEmpty(slots[^1]).First();
        }
        if (!collectable.IsSpell() || DataManager<SpellData>.Get(collectable.CollectableId) is not { IsUltimateSpell: false }) return null;
        var spells = loadout.GetSpellLoadout(includeUltimate: false);
        var free = Enumerable.Range(0, spells.Length).Where(slot => spells[slot] == 0 && hero.IsSpellEquipSlotUnlocked(slot));
        return spells.Contains(collectable.ResourceId) ? null : free.DefaultIfEmpty(NoFreeSlot).First();
    }
}
