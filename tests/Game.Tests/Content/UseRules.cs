namespace Ostrevan.Game.Tests.Content;

/// <summary>What players are given, sold or told to wait for has to be good for something.</summary>
static class UseRules
{
    public static void Check(AuthoredContent content)
    {
        CheckRelics(content, new RecordCheck(content.Faults, "GameData", "superior relics"));
        CheckBazaar(content, new RecordCheck(content.Faults, "GameData/DailyDealData", "the kingdoms' bazaar"));
    }

    static void CheckRelics(AuthoredContent content, RecordCheck check)
    {
        var needed = content.Items.Rows.Select(item => item.RelicType).Concat(content.Spells.Rows.Select(spell => spell.RelicType))
            .Concat(content.Minions.Rows.Select(minion => minion.RelicType)).ToHashSet();
        var found = content.Recipes.Rows.SelectMany(recipe => recipe.Changes).SelectMany(VariableRules.FindMaterials)
            .Where(material => material.StartsWith("Relic3_", StringComparison.Ordinal)).Select(ResourceUtility.GetRelicType).ToHashSet();
        var traded = Enumerable.Range(1, content.Variables.ValidRelicTradeRelicTypesByFollower["Seneschal"]).ToArray();
        foreach (var type in found.Union(traded)) check.That(needed.Contains(type), $"nothing needs those of type {type}");
        foreach (var type in needed)
            check.That(found.Contains(type) && traded.Contains(type), $"those of type {type} are needed, but not won and traded");
    }

    static void CheckBazaar(AuthoredContent content, RecordCheck check)
    {
        var steps = Enumerable.Range(0, content.Variables.GetMaxBazaarDealsTier()).Select(FindDeals).ToArray();
        for (var step = 1; step < steps.Length; step++)
            check.That(steps[step].Except(steps[step - 1]).Any(), $"step {step + 1} brings nothing that step {step} has not");

        int[] FindDeals(int step)
        {
            var level = content.Variables.GetEquivalentLevelForBazaarTier(step);
            return [.. content.DailyDeals.Rows.Where(deal => deal.IsBazaarDeal && deal.MinLevel <= level && level < deal.MaxLevel)
                .Select(deal => deal.Id)];
        }
    }
}
