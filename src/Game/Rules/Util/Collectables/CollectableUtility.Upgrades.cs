namespace Ostrevan.Utility;

// What a player may do with a collectable now. The server decides the real upgrades.
public static partial class CollectableUtility
{
    public static bool CanUpgrade(this ICollectable? collectable, Member member) =>
        collectable.CanUpgrade(member, member.GetDate());

    /// <summary>Whether the next step, a level or at the cap an evolution, can be paid.</summary>
    public static bool CanUpgrade(
        this ICollectable? collectable, Member member, long date, GameVariables? variables = null)
    {
        if (collectable is not { Upgradeable: true }) return false;
        variables ??= GameVariables.Inst;
        if (collectable.CountUpgradeSteps(variables) == 0) return false;
        var isAtCap = collectable.ActualLevel >= variables.CollectableMaxLevelPerRarity[collectable.RarityIndex];
        if (isAtCap && collectable.RarityIndex < (int)RarityType.Mythic)
            return member.EvaluateChanges(variables.GetCollectableEvolveCost(collectable, null, null), date);

        var nextLevel = collectable.ActualLevel + 1;
        return nextLevel <= variables.MaxCollectableLevel
            && HasHeroFor(nextLevel, member, variables)
            && member.EvaluateChanges(variables.GetCollectableLevelUpCost(collectable, nextLevel), date);
    }

    public static bool CanUpgrade(
        this ICollectable? collectable, Member member, int targetLevel, int targetRarity, long date,
        GameVariables? variables = null)
    {
        if (collectable is not { Upgradeable: true }) return false;
        variables ??= GameVariables.Inst;
        return HasHeroFor(targetLevel, member, variables)
            && member.EvaluateChanges(
                variables.GetCollectableUpgradeCost(collectable, targetLevel, targetRarity), date);
    }

    /// <summary>The furthest level and rarity that the member can pay for in one go.</summary>
    public static void GetHighestUpgradeData(
        this ICollectable collectable, Member member, out int targetLevel, out int targetRarity, long date,
        GameVariables? variables = null)
    {
        variables ??= GameVariables.Inst;
        (targetLevel, targetRarity) = (collectable.ActualLevel, collectable.RarityIndex);
        var steps = collectable.CountUpgradeSteps(variables);
        for (var step = 1; step <= steps; step++)
        {
            var (level, rarity) = GetUpgradeStep(collectable, step, variables);
            if (!collectable.CanUpgrade(member, level, rarity, date, variables)) return;
            (targetLevel, targetRarity) = (level, rarity);
        }
    }

    /// <summary>How many steps are open to it, each a level or an evolution. Without an element it ends at the rarity that
    /// gives it one.</summary>
    public static int CountUpgradeSteps(this ICollectable collectable, GameVariables? variables = null)
    {
        variables ??= GameVariables.Inst;
        var hasElement = collectable.ElementIndex.IsInRange((int)ElementType.Count);
        var rarity = hasElement ? (int)RarityType.Mythic : (int)variables.ItemElementUnlockRarity;
        var level = hasElement ? variables.MaxCollectableLevel : variables.CollectableMaxLevelPerRarity[rarity - 1];
        return Math.Max(0, level + rarity - collectable.ActualLevel - collectable.RarityIndex);
    }

    /// <summary>Whether the active hero has a slot for it that is empty or holds something of a lower score.</summary>
    public static bool IsImprovement(this ICollectable collectable, Member member) =>
        collectable.GetGearScore(member.GetActiveHero()!.Level) > collectable.GetWeakestRivalScore(member);

    /// <summary>What it has to beat. Everything beats an empty slot.</summary>
    public static float GetWeakestRivalScore(this ICollectable collectable, Member member)
    {
        var hero = member.GetActiveHero()!;
        return GetEquippedRivals(collectable, member, hero.ActiveLoadout!)
            .Min(equipped => equipped?.GetGearScore(hero.Level) ?? float.NegativeInfinity);
    }

    public static int GetUpdatedClientFlags(this ICollectable collectable, Member member) =>
        collectable.GetUpdatedClientFlags(collectable.DisplayFlags, member, member.GetDate());

    public static int GetUpdatedClientFlags(this ICollectable collectable, Member member, long date) =>
        collectable.GetUpdatedClientFlags(collectable.DisplayFlags, member, date);

    public static int GetUpdatedClientFlags(this ICollectable collectable, int displayFlags, Member member) =>
        collectable.GetUpdatedClientFlags(displayFlags, member, member.GetDate());

    /// <summary>The flags with those for upgrades and improvements renewed.</summary>
    public static int GetUpdatedClientFlags(
        this ICollectable collectable, int displayFlags, Member member, long date) => collectable.GetUpdatedClientFlags(
            displayFlags, member, date, collectable.IsSpell() ? float.PositiveInfinity : collectable.GetWeakestRivalScore(member));

    /// <param name="weakestRivalScore">For whoever asks for many that fit the same slots.</param>
    public static int GetUpdatedClientFlags(
        this ICollectable collectable, int displayFlags, Member member, long date, float weakestRivalScore)
    {
        displayFlags &= ~(FlagTypes.Upgradable | FlagTypes.Improvement);
        if (collectable.CanUpgrade(member, date)) displayFlags |= FlagTypes.Upgradable;
        if (collectable.GetGearScore(member.GetActiveHero()!.Level) > weakestRivalScore) displayFlags |= FlagTypes.Improvement;
        return displayFlags;
    }

    static bool HasHeroFor(int level, Member member, GameVariables variables) =>
        member.GetHighestHeroLevel(false) >= Math.Min(variables.MaxHeroLevel, level);

    /// <summary>Where the collectable stands after a number of steps, each a level or an evolution.</summary>
    public static (int Level, int Rarity) GetUpgradeStep(this ICollectable collectable, int step, GameVariables? variables = null)
    {
        variables ??= GameVariables.Inst;
        var caps = variables.CollectableMaxLevelPerRarity;
        var level = collectable.ActualLevel + step;
        for (var evolutions = 0; collectable.RarityIndex + evolutions < caps.Length; evolutions++)
        {
            var rarity = collectable.RarityIndex + evolutions;
            if (level - 1 - caps[rarity] == evolutions) return (caps[rarity], rarity + 1);
            if (level <= caps[rarity] + evolutions) return (level - evolutions, rarity);
        }
        return (collectable.RarityIndex + level - variables.GetRarityForLevel(level), collectable.RarityIndex);
    }

    /// <summary>What the loadout holds in each slot that the collectable fits; null for an empty one.</summary>
    static IEnumerable<ICollectable?> GetEquippedRivals(
        ICollectable collectable, Member member, LoadoutResource loadout) =>
        collectable.GetBaseData<object>() switch
        {
            ItemData item => item.Type.AvailableEquipSlots()
                .Select(slot => member.GetItem(loadout.GetEquippedItemResourceId(slot))),
            SpellData => Enumerable.Range(0, LoadoutResource.UltimateSpellEquipSlot)
                .Select(slot => member.GetSpell(loadout.GetSpellAtEquipSlotIndex(slot))),
            MinionData => Enumerable.Range(0, ResourceCache.MaxEquippedMinions)
                .Select(slot => member.GetMinion(loadout.GetEquippedMinionResourceId(slot))),
            var record => throw new NotSupportedException("Unkown game data: " + record?.GetType().FullName),
        };
}
