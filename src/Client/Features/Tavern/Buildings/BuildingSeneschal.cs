namespace Ostrevan.Client;

/// <summary>Trades relics.</summary>
public sealed class BuildingSeneschal : BuildingSelectableEntries
{
    protected override string ReadyText => "[TRADE_READY]";

    /// <summary>The quality of the best relic that can be had.</summary>
    protected override IEnumerable<string> Describe()
    {
        var recipes = BuildingResource.GetTradeRecipeLevelsAndNames();
        if (Array.FindLast(recipes, recipe => BuildingResource.Level >= recipe.Level) is not { } best)
            return ["[CITADEL_DESC_SENESCHAL_TRADE_RELICS_UNLOCK]".Localize(recipes[0].Level)];
        var relic = GameVariables.Inst.TradeResultForRecipe[best.RecipeName].Keys
            .FirstOrDefault(name => name.Contains("Relic", StringComparison.OrdinalIgnoreCase));
        var quality = relic == null ? 0 : ResourceUtility.GetRelicQuality(relic);
        return [$"[CITADEL_DESC_SENESCHAL_TRADE_RELICS_{quality:00}]".Localize(BuildingTexts.ColorsFrom(RarityType.Uncommon))];
    }

    protected override IEnumerable<BuildingEntry> GetData() =>
        Describe(BuildingResource.GetTradeRecipeLevelsAndNames()).Select(entry => entry with { Rarity = FindRarity(entry.Recipe) });

    /// <summary>That of the relic which one gets.</summary>
    static int FindRarity(string recipe) => GameVariables.Inst.TradeResultForRecipe[recipe].Keys.Max(result =>
        RewardUtility.GetResourceRarityColorIndex(
            ResourceCache.TypeHash[result.Replace(ResourceUtility.SPECIFIC_KEYWORD, "", StringComparison.Ordinal)]));

    protected override void Open(BuildingEntry entry) => Menu.Send(MenuMessages.ShowTrade, (Role, entry.Index));
}
