namespace Ostrevan.Server.Collectables;

/// <summary>Opens the chests that players own, and buys them back.</summary>
sealed class ChestKeeping(Session session)
{
    readonly GameServer server = session.Server;
    readonly Member member = session.Member!;
    readonly MinionMissions missions = new(session);

    static GameVariables Variables => GameVariables.Inst;

    /// <summary>What is paid and what the chest held, as one set of changes; the contents apart.</summary>
    /// <exception cref="RefusedException">There is no such chest, or it cannot be paid for.</exception>
    public (ResourceChange[] Changes, ResourceChange[] Contents) Open(long chestId, bool canUseKeys, bool canUseGems)
    {
        var chest = Find(chestId);
        return Open(chest, IsReady(chest) ? null : FindPrice(chest, canUseKeys, canUseGems));
    }

    /// <summary>Opens the chest that a minion has come back with, or whose minion is paid to hurry.</summary>
    /// <returns>The chest, and what the minion has found beside it.</returns>
    public (ResourceChange[] Changes, ResourceChange[] Contents, ResourceChange Bonus) EndMission(long missionId, bool isPaid)
    {
        var mission = missions.Find(missionId);
        var chest = Find(mission.ChestResourceId);
        if (!isPaid && !IsReady(chest)) throw new RefusedException("[ERROR_MISSION_RUNS]");
        var bonus = missions.FindBonus(mission);
        var (changes, contents) = Open(chest, isPaid ? mission.GetSkipCost(Till.GetPriceDate(member)) : null, isMissionDone: true);
        return ([.. changes, bonus], contents, bonus);
    }

    /// <summary>Also one that opens where it is found, and never comes to the vault.</summary>
    public static void CountOpened(TaskCounter tasks, int tier) => tasks.Add(Counted.Chest, 1, wanted => wanted.Int <= tier);

    public ResourceChange[] Salvage(long chestId)
    {
        var chest = Find(chestId);
        return
        [
            new ChangeObjectRemove(chest.ResourceId), .. missions.End(chest, hasOpenedChest: false),
            Variables.GetChestSalvageReward(chest.Tier),
        ];
    }

    public ResourceChange[] SendMinion(long chestId, long minionId)
    {
        var chest = Find(chestId);
        return chest.IsUnlocked || member.TryGetChestMission(chestId, out _)
            ? throw new RefusedException("[ERROR_OUT_OF_DATE]") : missions.Begin(chest, minionId);
    }

    (ResourceChange[] Changes, ResourceChange[] Contents) Open(ChestResource chest, ResourceChange? price, bool isMissionDone = false)
    {
        var recipe = server.Recipes.ChangesOf(chest.RecipeName);
        if (recipe.Length == 0) recipe = server.Recipes.ChangesOf($"{chest.RecipeName}_{chest.Tier}");
        if (recipe.Length == 0) throw new RefusedException("[ERROR_CHEST_STUCK]");
        ResourceChange[] contents = [.. new ChestContents(member, server.Random, chest.Tier, Math.Max(1, chest.Level)).Open(recipe)];
        session.Count(tasks => CountOpened(tasks, chest.Tier));
        ResourceChange[] paid = price == null ? [] : [price];
        return ([.. paid, .. missions.End(chest, isMissionDone || IsReady(chest)), new ChangeObjectRemove(chest.ResourceId), .. contents],
            contents);
    }

    ChestResource Find(long chestId) => member.GetChest(chestId) ?? throw new RefusedException("[ERROR_OUT_OF_DATE]");

    bool IsReady(ChestResource chest) =>
        chest.IsUnlocked || member.TryGetChestMission(chest.ResourceId, out var mission)
            && mission.IsTimerFinished(member.GetDate() + MinionMissions.ClockDifference);

    /// <summary>Gems open no chest that a minion works on: hurrying costs less.</summary>
    ChangeIntRemove FindPrice(ChestResource chest, bool canUseKeys, bool canUseGems)
    {
        if (canUseKeys && member.GetNumKeys(chest.Tier) > 0)
            return new ChangeIntRemove(ResourceCache.GetChestKeyResourceName(chest.Tier), -1);
        if (!canUseGems || member.TryGetChestMission(chest.ResourceId, out _)) throw new RefusedException("[CANNOT_AFFORD]");
        return new ChangeIntRemove("Gem", -Variables.GetChestUnlockCost(chest.ChestType, chest.Tier));
    }
}
