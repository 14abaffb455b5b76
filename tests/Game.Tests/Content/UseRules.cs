using System.Text.RegularExpressions;

namespace Ostrevan.Game.Tests.Content;

/// <summary>What players are given, sold or told to wait for has to be good for something.</summary>
static partial class UseRules
{
    public static void Check(AuthoredContent content)
    {
        CheckRelics(content, new RecordCheck(content.Faults, "GameData", "superior relics"));
        CheckRelicsOfChests(content, new RecordCheck(content.Faults, "Recipes", "chests"));
        CheckSpells(content, new RecordCheck(content.Faults, "Recipes", "spells"));
        foreach (var spells in content.Spells.Rows.Where(spell => spell.Profession >= 0).GroupBy(spell => spell.Profession))
            CheckEffects(
                [.. spells.Select(spell => ContentFiles.Read($"Lua/{spell.LuaFileBaseAddress}"))],
                new RecordCheck(content.Faults, "Lua/Spells", $"{(ProfessionType)spells.Key}"));
        CheckBazaar(content, new RecordCheck(content.Faults, "GameData/DailyDealData", "the kingdoms' bazaar"));
    }

    static void CheckRelics(AuthoredContent content, RecordCheck check)
    {
        var needed = content.Items.Rows.Select(item => item.RelicType).Concat(content.Spells.Rows.Select(spell => spell.RelicType))
            .Concat(content.Minions.Rows.Select(minion => minion.RelicType)).ToHashSet();
        var found = content.Recipes.Rows.SelectMany(recipe => recipe.Changes).SelectMany(Materials.FindIn)
            .Where(material => material.StartsWith("Relic3_", StringComparison.Ordinal)).Select(ResourceUtility.GetRelicType).ToHashSet();
        var traded = Enumerable.Range(1, content.Variables.ValidRelicTradeRelicTypesByFollower["Seneschal"]).ToArray();
        foreach (var type in found.Union(traded)) check.That(needed.Contains(type), $"nothing needs those of type {type}");
        foreach (var type in needed)
            check.That(found.Contains(type) && traded.Contains(type), $"those of type {type} are needed, but not won and traded");
    }

    /// <summary>The best chests bring the superior relic that most of their gear needs.</summary>
    static void CheckRelicsOfChests(AuthoredContent content, RecordCheck check)
    {
        var needs = content.Items.Rows.ToDictionary(item => item.Id, item => item.RelicType);
        foreach (var recipe in content.Recipes.Rows)
        {
            var relic = recipe.Changes.SelectMany(Materials.FindIn)
                .FirstOrDefault(material => material.StartsWith("Relic3_", StringComparison.Ordinal));
            var wanted = recipe.Changes.SelectMany(FindGear).GroupBy(id => needs[id]).MaxBy(pieces => pieces.Count());
            check.That(relic == null || wanted == null || wanted.Key == ResourceUtility.GetRelicType(relic),
                $"{recipe.Name} has a relic for other gear");
        }
    }

    static IEnumerable<int> FindGear(ResourceChange change) => Find<ChangeItemObjectAdd>(change);

    /// <summary>Heroes keep the ultimate spell that they came with, and would find no place for another.</summary>
    static void CheckSpells(AuthoredContent content, RecordCheck check)
    {
        var ultimate = content.Spells.Rows.Where(spell => spell.IsUltimateSpell).Select(spell => spell.Id).ToHashSet();
        foreach (var recipe in content.Recipes.Rows)
            check.That(!recipe.Changes.SelectMany(Find<ChangeSpellObjectAdd>).Any(ultimate.Contains),
                $"{recipe.Name} gives an ultimate one, which nobody can learn");
        foreach (var spell in content.Spells.Rows.Where(spell => spell.Craftable))
            check.That(!spell.IsUltimateSpell, $"followers make {spell.Id}, an ultimate one, which nobody can learn");
    }

    static IEnumerable<int> Find<T>(ResourceChange change) where T : ChangeCollectableObjectAdd => change switch
    {
        T thing => thing.CollectableIds,
        ChangeSelection choice => choice.PossibleChanges!.SelectMany(entry => Find<T>(entry.Data!)),
        _ => [],
    };

    /// <summary>A new hero has no other spells to count on.</summary>
    static void CheckEffects(string[] scripts, RecordCheck check)
    {
        var caused = scripts.SelectMany(script => Caused().Matches(script)).Select(effect => effect.Groups[1].Value).ToArray();
        foreach (var asked in scripts.SelectMany(script => Asked().Matches(script)).Select(effect => effect.Groups[1].Value))
            check.That(asked == "" ? caused.Length > 0 : caused.Contains(asked),
                $"a spell asks for {(asked == "" ? "ills" : asked)}, and no own spell brings that");
    }

    [GeneratedRegex("""(?:inflict|leave)\("(\w+)""")]
    private static partial Regex Caused();

    /// <summary>One effect, or any ill.</summary>
    [GeneratedRegex("""HAS_STATUS_EFFECT\(spell\.target, "(\w+)|COUNT_STATUS_EFFECTS\(spell\.target, true""")]
    private static partial Regex Asked();

    static void CheckBazaar(AuthoredContent content, RecordCheck check)
    {
        var steps = Enumerable.Range(0, content.Variables.GetMaxBazaarDealsTier()).Select(FindDeals).ToArray();
        for (var step = 1; step < steps.Length; step++)
            check.That(steps[step].Except(steps[step - 1]).Any(), $"step {step + 1} brings nothing that step {step} has not");
        for (var tier = 0; tier < content.Variables.GetMaxBazaarPurchaseTier(); tier++)
        {
            var gift = content.Variables.GetBazaarDailyPurchaseRewardRecipeName(tier);
            check.That(content.Recipes.Rows.Single(recipe => recipe.Name == gift).Changes.Length == 1, $"{gift} has more than players see");
        }

        int[] FindDeals(int step)
        {
            var level = content.Variables.GetEquivalentLevelForBazaarTier(step);
            return [.. content.DailyDeals.Rows.Where(deal => deal.IsBazaarDeal && deal.MinLevel <= level && level < deal.MaxLevel)
                .Select(deal => deal.Id)];
        }
    }
}
