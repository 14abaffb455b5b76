namespace Ostrevan;

public sealed partial class GameVariables
{
    public int MaxBattlePassLevel { get; private set; } = 50;
    public int HornsPerBattlePassLevel { get; private set; } = 100;
    public float GemCostPerHorns { get; private set; } = 1.5f;

    [Obsolete("Replaced by QuestPassUpgradeCosts.")]
    public int[] PremiumBattlePassUpgradeCost = [750, 750];

    public QuestPassCost[] QuestPassUpgradeCosts = [new(0, [750, 1500]), new(1650326400, [500, 1000])];

    public QuestPassRewardCategoryName[] QuestPassRewardCategoryNames =
        [new(0, "QuestPassReward"), new(1679356800, "QuestPassReward1679356800")];

    /// <summary>By task type.</summary>
    public Dictionary<string, QuestPassDeepLinkData> QuestPassTaskDeepLinkData { get; private set; } = new()
    {
        ["WinBattle"] = new(
            DeepLinkConstants.Battles,
            [
                new("BattleType", "Skirmish", DeepLinkConstants.Skirmish),
                new("BattleType", "PvP", DeepLinkConstants.Versus),
                new("CoOp", DeepLinkConstants.Party),
            ]),
        ["Level"] = new(DeepLinkConstants.Inventory, [new("LevelType", "HeroOrCitadel", DeepLinkConstants.Battles)]),
        ["Evolve"] = new(DeepLinkConstants.Inventory, []),
        ["EarnResource"] = new(DeepLinkConstants.Battles, [new("ResourceType", "Relic", DeepLinkConstants.Dungeon)]),
        ["KillEnemies"] = new(DeepLinkConstants.Battles, [new("EnemyType", "Dragon", DeepLinkConstants.Dungeon)]),
        ["OpenChests"] = new(DeepLinkConstants.Chests, [new("EventReward", DeepLinkConstants.Events)]),
        ["CastSpell"] = new(DeepLinkConstants.Battles, []),
        ["DestroyGems"] = new(DeepLinkConstants.Battles, []),
        ["TourneyBattle"] = new(DeepLinkConstants.Versus, []),
        ["Craft"] = new(DeepLinkConstants.Followers, []),
        ["Salvage"] = new(DeepLinkConstants.Inventory, []),
        ["UseAltar"] = new(DeepLinkConstants.Dungeon, []),
        ["CompleteChallenges"] = new(DeepLinkConstants.Challenges, []),
        ["EventWinStreak"] = new(DeepLinkConstants.Events, []),
        ["ShopPurchase"] = new(DeepLinkConstants.Shop, []),
    };

    public PvPVariables PvP { get; private set; } = new();
    public SeasonVariables Season { get; private set; } = new();

    public static int GetBattlePassColorScheme(int type) => GetBattlePassColorScheme((BattlePassType)type);

    public static int GetBattlePassColorScheme(BattlePassType type) =>
        type switch { BattlePassType.Premium => 3, BattlePassType.PremiumPlus => 4, _ => 1 };

    public int CalculateNextLevelUnlockGemCost(BattlePassResource pass) => CalculateNextLevelUnlockGemCost(pass, out _);

    public int CalculateNextLevelUnlockGemCost(BattlePassResource pass, out int requiredHorns)
    {
        requiredHorns = HornsPerBattlePassLevel - pass.GetCurrentLevelHorns();
        return (int)(GemCostPerHorns * requiredHorns);
    }

    /// <summary>Null when there is nothing to upgrade to.</summary>
    /// <param name="fullPrice">The price from the free pass on, 0 when that is what has to be paid.</param>
    public ResourceChange[]? GetBattlePassUpgradeCost(
        BattlePassResource pass, BattlePassType target, out int fullPrice) =>
        GetBattlePassUpgradeCost(pass, (int)target, out fullPrice);

    /// <inheritdoc cref="GetBattlePassUpgradeCost(BattlePassResource, BattlePassType, out int)"/>
    public ResourceChange[]? GetBattlePassUpgradeCost(BattlePassResource pass, int target, out int fullPrice)
    {
        fullPrice = 0;
        var current = (int)pass.BattlePassType;
        if (current >= target) return null;

        var cost = QuestPassUpgradeCosts.LastOrDefault(candidate => candidate.StartDate <= pass.Date);
        if (cost == null) return null;
        return [new ChangeIntRemove("Crown", -cost.GetUpgradeCost(current, target, out fullPrice))];
    }

    public string? GetQuestPassRewardCategoryName(BattlePassResource pass) =>
        QuestPassRewardCategoryNames.LastOrDefault(name => name.StartDate <= pass.Date)?.CategoryName;

    /// <summary>The menu in which the task can be done; null when its type has none.</summary>
    public string? GetTaskDeepLink(TaskData task)
    {
        if (!QuestPassTaskDeepLinkData.TryGetValue(task.Type ?? "", out var links)) return null;

        foreach (var (key, value) in task.Conditions ?? [])
        {
            var link = Array.Find(links.Conditions, candidate => candidate.Matches(key, value));
            if (link != null) return link.DeepLink;
        }
        return links.DefaultDeepLink;
    }
}
