namespace Ostrevan.Client;

/// <summary>What the active hero would do well to put on.</summary>
static class BetterGear
{
    /// <summary>The best that the player has not looked at yet.</summary>
    public static ICollectable? FindNew(Member member) => member.GetActiveHero() is not { } hero ? null
        : member.Items.Concat<ICollectable>(member.NormalSpells)
            .Where(owned => (owned.Flags & CollectableUtility.FlagTypes.New) != 0 && owned.IsImprovement(member))
            .MaxBy(owned => owned.GetGearScore(hero.Level));

    /// <summary>What the player does well to see to before a battle: something new, or for a hard one what can be improved.</summary>
    public static ICollectable? FindForBattle(Member member, BattleChallengeDifficulty difficulty) => FindNew(member)
        ?? (difficulty >= GameVariables.Inst.Tutorial.BattleDifficultyForEquipGearPrompt ? FindImprovable(member) : null);

    /// <summary>The words for a press that leads to it.</summary>
    public static string GetOffer(ICollectable better, Member member) => IsWorn(better, member) ? "[PREBATTLE_IMPROVE]"
        : better.IsSpell() ? "[PREBATTLE_LEARN]" : "[PREBATTLE_TRY_ON]";

    public static bool IsWorn(ICollectable owned, Member member) =>
        member.GetActiveHero()?.ActiveLoadout?.GetCollectableEquipSlot(owned) is { Length: > 0 };

    /// <summary>What would help most of all that lies unused: a spell for a free place, or else gear for the weakest one.</summary>
    /// <param name="keepsDress">The hero is to stay dressed for a tourney.</param>
    public static ICollectable? FindBest(Member member, bool keepsDress) => member.GetActiveHero() is not { } hero ? null
        : member.NormalSpells.Concat<ICollectable>(member.Items)
            .Where(owned => owned.IsImprovement(member) && (!keepsDress || DressCode.IsKeptWith(owned, member)))
            .MaxBy(owned => (owned.IsSpell(), owned.GetGearScore(hero.Level)
                - owned.GetRivals(member).Min(worn => worn?.GetGearScore(hero.Level) ?? 0)));

    /// <summary>What the active hero has on already, and can be improved furthest. An ultimate spell has a screen of its own.</summary>
    public static ICollectable? FindImprovable(Member member) => member.GetActiveHero()?.ActiveLoadout?.GetGearAndSpells(member)
        .Where(worn => worn.GetBaseData<SpellData>() is not { IsUltimateSpell: true } && worn.IsWorthUpgrading(member))
        .MaxBy(worn => CountSteps(worn, member));

    /// <summary>Leads to improving it that far.</summary>
    /// <param name="icon">Where it is shown.</param>
    public static void Improve(ICollectable worn, VyrnMenu menu, RectTransform? icon = null)
    {
        var (level, rarity) = worn.GetUpgradeStep(CountSteps(worn, menu.NetMember!));
        menu.Send(CollectableKind.Of(worn).Messages.ShowUpgrade,
            new CollectableUpgradeData(worn.ResourceId, level, rarity, icon) { IsAdvised = true });
    }

    /// <summary>All that the player can pay now, as long as they make the active hero stronger.</summary>
    static int CountSteps(ICollectable worn, Member member)
    {
        worn.GetHighestUpgradeData(member, out var level, out var rarity, member.GetDate());
        var steps = worn.CountStepsTo(level, rarity);
        while (steps > 1 && worn.GetUpgradeStep(steps).Level > member.GetActiveHero()!.Level) steps--;
        return steps;
    }

    /// <summary>Whether the active hero could be stronger at once: by what lies unused, or by what can be improved.</summary>
    public static bool IsAtHand(Member member) => FindBest(member, keepsDress: false) != null || FindImprovable(member) != null;

    /// <summary>Gear that beats what is worn, and all that the player would keep for the same place. The best comes first.</summary>
    /// <param name="leaving">By resource id.</param>
    public static ItemResource[] FindMissed(IReadOnlySet<long> leaving, Member member)
    {
        if (member.GetActiveHero() is not { } hero) return [];
        return [.. member.Items.GroupBy(item => item.GetBaseData<ItemData>()?.Type).Select(FindBestOfKind).OfType<ItemResource>()
            .Where(best => leaving.Contains(best.ResourceId)).OrderByDescending(best => best.GetGearScore(hero.Level))];

        ItemResource? FindBestOfKind(IEnumerable<ItemResource> kind)
        {
            var worn = kind.First().GetRivals(member);
            return kind.Where(item => item.IsImprovement(hero, worn))
                .MaxBy(item => (item.GetGearScore(hero.Level), !leaving.Contains(item.ResourceId)));
        }
    }

    public const int NoFreeSlot = -1;

    /// <summary>Where it would go: into a free place, or where the least is lost. None when it cannot be worn, or is worn already. A spell
    /// takes the place of another of its name, and may have to push out a different one.</summary>
    public static int? FindSlot(ICollectable collectable, Member member)
    {
        if (member.GetActiveHero() is not { ActiveLoadout: { } loadout } hero) return null;
        if (collectable.IsGear() && DataManager<ItemData>.Get(collectable.CollectableId) is { } item)
        {
            var slots = item.Type.AvailableEquipSlots();
            var worn = Array.ConvertAll<EquipSlotType, ICollectable?>(
                slots, slot => member.GetItem(loadout.GetEquippedItemResourceId(slot)));
            if (Array.Exists(worn, piece => piece?.ResourceId == collectable.ResourceId)) return null;
            var room = Array.IndexOf(worn, null);
            return (int)slots[room >= 0 ? room : Array.IndexOf(worn, FindReplaced(collectable, worn!, hero.Level))];
        }
        if (!collectable.IsSpell() || DataManager<SpellData>.Get(collectable.CollectableId) is not { IsUltimateSpell: false } data
            || !hero.CanCast(data)) return null;
        var spells = loadout.GetSpellLoadout(includeUltimate: false);
        if (spells.Contains(collectable.ResourceId)) return null;
        var copies = spells.Select(member.GetSpell).OfType<SpellResource>()
            .Where(spell => spell.SpellId == collectable.CollectableId).ToArray();
        if (FindReplaced(collectable, copies, hero.Level) is { } copy) return Array.IndexOf(spells, copy.ResourceId);
        var free = Enumerable.Range(0, spells.Length).Where(slot => spells[slot] == 0 && hero.IsSpellEquipSlotUnlocked(slot));
        return free.DefaultIfEmpty(NoFreeSlot).First();
    }

    /// <summary>Where the least is lost: the weakest that it beats, or else the weakest of all.</summary>
    static ICollectable? FindReplaced(ICollectable collectable, IReadOnlyList<ICollectable> worn, int heroLevel) =>
        FindWeakest(collectable, worn, heroLevel) ?? worn.MinBy(other => other.GetGearScore(heroLevel));

    /// <summary>Of those that the collectable beats; none when it beats none.</summary>
    public static ICollectable? FindWeakest(ICollectable collectable, IReadOnlyList<ICollectable> worn, int heroLevel)
    {
        var beaten = worn.Where(other => collectable.IsImprovementOn(other, heroLevel)).ToArray();
        // Minions have no score, so the one that is better than none of the others is the weakest.
        return beaten.OrderBy(other => other.GetGearScore(heroLevel))
            .FirstOrDefault(other => !Array.Exists(beaten, another => other.IsImprovementOn(another, heroLevel)));
    }

    /// <summary>What the active hero wears in place of a piece of gear, which may be the piece itself. None for a free place, and for
    /// all that isn't gear.</summary>
    public static ItemDataProgress? FindWorn(ICollectable collectable, Member member)
    {
        if (collectable is not ItemDataProgress item || member.GetActiveHero() is not { ActiveLoadout: { } loadout } hero) return null;
        return FindSlot(item, member) is not { } slot ? item
            : member.GetItem(loadout.GetEquippedItemResourceId((EquipSlotType)slot))?.GetProgress(hero.Level, disableItemAbilities: false);
    }

    /// <summary>Whether the active hero knows the same spell no worse, and could only lose by learning this one.</summary>
    public static bool IsKnownBetter(ICollectable collectable, Member member) =>
        collectable.IsSpell() && !collectable.IsImprovement(member)
        && collectable.GetRivals(member).Any(known => known?.CollectableId == collectable.CollectableId);
}
