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
            return HasHeroFor(collectable.ActualLevel, member, variables)
                && member.EvaluateChanges(variables.GetCollectableEvolveCost(collectable, null, null), date);

        return collectable.CanGainLevel(member, variables)
            && member.EvaluateChanges(variables.GetCollectableLevelUpCost(collectable, collectable.ActualLevel + 1), date);
    }

    /// <summary>Whether the next step can be paid and makes the active hero stronger, for whom gear and spells are never above his own
    /// level.</summary>
    public static bool IsWorthUpgrading(this ICollectable? collectable, Member member) =>
        collectable.IsWorthUpgrading(member, member.GetDate());

    /// <inheritdoc cref="IsWorthUpgrading(ICollectable?, Member)"/>
    public static bool IsWorthUpgrading(this ICollectable? collectable, Member member, long date) =>
        collectable != null && collectable.CanUpgrade(member, date)
        && (collectable.GetUpgradeStep(1).Rarity > collectable.RarityIndex || collectable.IsMinion()
            || collectable.ActualLevel < member.GetActiveHero()?.Level);

    /// <summary>Whether its next step is a level, whatever that costs.</summary>
    public static bool CanGainLevel(this ICollectable collectable, Member member, GameVariables? variables = null)
    {
        variables ??= GameVariables.Inst;
        var nextLevel = collectable.ActualLevel + 1;
        return collectable.Upgradeable && nextLevel <= variables.CollectableMaxLevelPerRarity[collectable.RarityIndex]
            && HasHeroFor(nextLevel, member, variables);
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
        targetLevel = collectable.ActualLevel;
        targetRarity = collectable.RarityIndex;
        var steps = collectable.CountUpgradeSteps(variables);
        for (var step = 1; step <= steps; step++)
        {
            var (level, rarity) = GetUpgradeStep(collectable, step, variables);
            if (!collectable.CanUpgrade(member, level, rarity, date, variables)) return;
            targetLevel = level;
            targetRarity = rarity;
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

    /// <summary>The rarity to which these gains alone lead it, without the coins.</summary>
    public static int FindTargetRarity(this ICollectable collectable, IReadOnlyCollection<ResourceChange> gains)
    {
        var variables = GameVariables.Inst;
        var target = collectable.RarityIndex;
        while (target < (int)RarityType.Mythic && !NeedsElement(target) && FindCost(target).All(IsCovered)) target++;
        return target;

        bool NeedsElement(int rarity) =>
            rarity == (int)variables.ItemElementUnlockRarity && collectable.ElementIndex == (int)ElementType.None;

        IEnumerable<ChangeIntRemove> FindCost(int rarity)
        {
            var level = Math.Max(variables.CollectableMaxLevelPerRarity[rarity], collectable.ActualLevel);
            return variables.GetCollectableUpgradeCost(collectable, level, rarity + 1).Cast<ChangeIntRemove>()
                .Where(cost => cost.ResourceType != "Coin");
        }

        bool IsCovered(ChangeIntRemove cost) =>
            gains.OfType<ChangeIntAdd>().Any(gain => gain.Hash == cost.Hash && gain.Value >= -cost.Value);
    }

    public static int GetUpdatedClientFlags(this ICollectable collectable, Member member) =>
        collectable.GetUpdatedClientFlags(collectable.DisplayFlags, member, member.GetDate());

    public static int GetUpdatedClientFlags(this ICollectable collectable, Member member, long date) =>
        collectable.GetUpdatedClientFlags(collectable.DisplayFlags, member, date);

    public static int GetUpdatedClientFlags(this ICollectable collectable, int displayFlags, Member member) =>
        collectable.GetUpdatedClientFlags(displayFlags, member, member.GetDate());

    /// <summary>The flags with those for upgrades and improvements renewed.</summary>
    public static int GetUpdatedClientFlags(this ICollectable collectable, int displayFlags, Member member, long date) =>
        collectable.GetUpdatedClientFlags(displayFlags, member, date, collectable.GetRivals(member));

    /// <inheritdoc cref="IsImprovement(ICollectable, HeroResource, IReadOnlyList{ICollectable})"/>
    public static int GetUpdatedClientFlags(
        this ICollectable collectable, int displayFlags, Member member, long date, IReadOnlyList<ICollectable?> rivals)
    {
        displayFlags &= ~(FlagTypes.Upgradable | FlagTypes.Improvement);
        if (collectable.IsWorthUpgrading(member, date)) displayFlags |= FlagTypes.Upgradable;
        if (collectable.IsImprovement(member.GetActiveHero()!, rivals)) displayFlags |= FlagTypes.Improvement;
        return displayFlags;
    }

    static bool HasHeroFor(int level, Member member, GameVariables variables) =>
        variables.CanUpgradeCollectable(member.GetHighestHeroLevel(false), level);

    /// <summary>How many steps lead there: the other way round of <see cref="GetUpgradeStep"/>.</summary>
    public static int CountStepsTo(this ICollectable collectable, int level, int rarity) =>
        level + rarity - collectable.ActualLevel - collectable.RarityIndex;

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
}
