namespace Ostrevan.Server.Collectables;

/// <summary>Opens the chests that players own, and buys them back.</summary>
sealed class ChestKeeping(GameServer server, Member member)
{
    static GameVariables Variables => GameVariables.Inst;

    /// <summary>What is paid and what the chest held, as one set of changes; the contents apart.</summary>
    /// <exception cref="RefusedException">There is no such chest, or it cannot be paid for.</exception>
    public (ResourceChange[] Changes, ResourceChange[] Contents) Open(long chestId, bool canUseKeys, bool canUseGems)
    {
        var chest = Find(chestId);
        var recipe = server.Recipes.ChangesOf(chest.RecipeName);
        if (recipe.Length == 0) recipe = server.Recipes.ChangesOf($"{chest.RecipeName}_{chest.Tier}");
        if (recipe.Length == 0) throw new RefusedException("[ERROR]");
        ResourceChange[] contents = [.. new ChestContents(member, server.Random, chest.Tier, Math.Max(1, chest.Level)).Open(recipe)];
        return ([.. FindPrice(chest, canUseKeys, canUseGems), new ChangeObjectRemove(chest.ResourceId), .. contents], contents);
    }

    public ResourceChange[] Salvage(long chestId)
    {
        var (chest, prices) = (Find(chestId), Variables.ChestSalvageReward);
        return [new ChangeObjectRemove(chest.ResourceId), new ChangeIntAdd(Variables.ChestSalvageRewardType, prices[Math.Clamp(chest.Tier, 0, prices.Length - 1)])];
    }

    /// <summary>A chest whose minion is on its way waits for it.</summary>
    ChestResource Find(long chestId) =>
        member.GetChest(chestId) is { } chest && !member.TryGetChestMission(chestId, out _) ? chest : throw new RefusedException("[ERROR]");

    IEnumerable<ResourceChange> FindPrice(ChestResource chest, bool canUseKeys, bool canUseGems)
    {
        if (chest.IsUnlocked) return [];
        if (canUseKeys && member.GetNumKeys(chest.Tier) > 0) return [new ChangeIntRemove(ResourceCache.GetChestKeyResourceName(chest.Tier), -1)];
        if (!canUseGems) throw new RefusedException("[CANNOT_AFFORD]");
        var costs = Variables.ChestUnlockCostByType[Math.Clamp(chest.ChestType, 0, Variables.ChestUnlockCostByType.Length - 1)];
        return [new ChangeIntRemove("Gem", -costs[Math.Clamp(chest.Tier, 0, costs.Length - 1)])];
    }
}
