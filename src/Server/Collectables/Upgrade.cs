namespace Ostrevan.Server.Collectables;

/// <summary>Makes a collectable better by levels and rarities, in one go.</summary>
sealed class Upgrade(Session session)
{
    readonly GameServer server = session.Server;
    readonly Member member = session.Member!;

    static GameVariables Variables => GameVariables.Inst;

    /// <summary>The price, and the collectable's own changes as the last one.</summary>
    /// <param name="known">Its level and rarity as the player saw them: who taps twice pays once.</param>
    public ResourceChange[] To(int level, int rarity, ICollectable collectable, (int Level, int Rarity) known)
    {
        if (known != (collectable.ActualLevel, collectable.RarityIndex)) throw new RefusedException("[ERROR_OUT_OF_DATE]");
        if (!collectable.Upgradeable || !IsStepUp(collectable, level, rarity)) throw new RefusedException("[ERROR]");
        if (!Variables.CanUpgradeCollectable(member.GetHighestHeroLevel(false), level)) throw new RefusedException("[ERROR_HERO_TOO_LOW]");
        session.Count(tasks => Attainments.CountPossessions(tasks, member));
        var evolutions = rarity - known.Rarity;
        if (evolutions > 0) session.Count(tasks => tasks.Add(Counted.Evolution, evolutions));
        return [.. Variables.GetCollectableUpgradeCost(collectable, level, rarity),
            new ChangeNavigate(
                collectable.ResourceId, [new ChangeIntSet("FoundLevel", collectable.FoundLevel), .. Describe(collectable, level, rarity)])];
    }

    /// <param name="caps">The highest level of each rarity, which must be reached before the next one.</param>
    public static bool IsStepUp((int Level, int Rarity) from, (int Level, int Rarity) to, int[] caps) =>
        to.Level >= from.Level && to.Rarity >= from.Rarity && to != from && to.Rarity < caps.Length && to.Level <= caps[to.Rarity]
            && (to.Rarity == from.Rarity || to.Level >= caps[to.Rarity - 1]);

    static bool IsStepUp(ICollectable collectable, int level, int rarity)
    {
        var caps = Variables.CollectableMaxLevelPerRarity;
        if (!IsStepUp((collectable.ActualLevel, collectable.RarityIndex), (level, rarity), caps)) return false;
        // What comes after the element is paid with its materials.
        var elementRarity = (int)Variables.ItemElementUnlockRarity;
        return collectable.ElementIndex >= 0 || rarity <= elementRarity && level <= caps[elementRarity - 1];
    }

    IEnumerable<ResourceChange> Describe(ICollectable collectable, int level, int rarity)
    {
        if (collectable is ItemResource item)
        {
            RandomItemGenerator.UpgradeItemResource(item, server.Random, level, (RarityType)rarity, out var changes);
            return changes;
        }
        return rarity == collectable.RarityIndex
            ? [new ChangeIntSet("Level", level)] : [new ChangeIntSet("Level", level), new ChangeIntSet("CurrentRarity", rarity)];
    }
}
