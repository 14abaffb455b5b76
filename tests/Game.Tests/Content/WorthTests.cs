using System.Text.RegularExpressions;

namespace Ostrevan.Game.Tests.Content;

/// <summary>Looks along the columns: each row was tuned for the one place where players meet it.</summary>
[Collection(GameServicesCollection.Name)]
public sealed partial class WorthTests : IDisposable
{
    /// <summary>Their numbers tell a day or a course, and not how far somebody has come.</summary>
    static readonly string[] noLadders = ["DailyLogin", "event_gift", "questpass", "season_pass_extra"];

    readonly AuthoredContent content = new();
    readonly OwnVariables variables = new(ContentFiles.Read(AssetAddressConstants.VariableDataJsonAddress));

    static GameVariables Variables => GameVariables.Inst;
    static IEnumerable<int> Levels => Enumerable.Range(1, Variables.MaxHeroLevel);

    public void Dispose() => variables.Dispose();

    [Fact]
    public void NoStepOfALadderIsWorthLessThanTheOneBefore() => AssertNone(
        from recipe in content.Recipes.Rows
        let step = Step().Match(recipe.Name)
        where step.Success && !Array.Exists(noLadders, other => recipe.Name.StartsWith(other, StringComparison.Ordinal))
        group (Number: int.Parse(step.Groups[2].Value), Worth: Worth.Of(recipe.Changes)) by step.Groups[1].Value into ladder
        let steps = ladder.OrderBy(step => step.Number).Select(step => step.Worth)
        from fall in FindFalls(ladder.Key.EndsWith("leaderboard", StringComparison.Ordinal) ? steps.Reverse() : steps)
        select $"{ladder.Key}: {fall}");

    [Fact]
    public void NoLevelOfGearTakesLessOfAnythingThanTheOneBefore() => AssertNone(
        from level in Levels.Skip(1)
        from cost in Variables.GetCollectableLevelUpCost(
            Variables.CollectableUpgradeCostsUpToLevel, 0, level - 1, level, (int)RarityType.Mythic, "Armor", ignoreRarityCap: false)!
        group (double)-((ChangeIntRemove)cost).Value by ((ChangeIntRemove)cost).ResourceType into material
        from fall in FindFalls(material)
        select $"{material.Key}: {fall}");

    /// <summary>Wherever minions are sent, the longer they are away, the more they bring.</summary>
    [Fact]
    public void ErrandsOfTheSameLengthPayAboutTheSame()
    {
        const double Most = 3;
        var recipes = content.Recipes.Rows.ToDictionary(recipe => recipe.Name, recipe => Worth.Of(recipe.Changes));
        var bonusFrom = (int)Variables.MinionMissions.BonusRewardMinRarity;
        var errands = content.Missions.Rows.Select(errand => (errand.Name, Pay: Price(errand.RewardRecipesPerRarity!),
            Bonus: Price(errand.BonusRewardRecipesPerRarity!)[bonusFrom..])).ToArray();
        AssertNone(
        [
            .. from errand in errands
               from pay in (double[][])[errand.Pay, errand.Bonus]
               from fall in FindFalls(pay, orSame: true)
               select $"{errand.Name}: {fall}",
            .. from rarity in Enumerable.Range(0, errands[0].Pay.Length)
               from pays in (double[][])
               [
                   [.. errands.Select(errand => errand.Pay[rarity])],
                   [.. errands.Select(errand => errand.Pay[rarity] + (rarity < bonusFrom ? 0 : errand.Bonus[rarity - bonusFrom]))],
               ]
               where pays.Max() > Most * pays.Min()
               select $"{(RarityType)rarity}: from {pays.Min():0.#} to {pays.Max():0.#}",
        ]);

        double[] Price(string[][] rewards) => Array.ConvertAll(rewards, any => any.Average(name => recipes[name]));
    }

    /// <summary>What the shop doesn't have, such as gear and superior relics, has its price by itself.</summary>
    [Fact]
    public void NobodyAsksMoreThanTwiceOfWhatItIsWorth() => AssertNone(
        from offer in (IEnumerable<(string Name, double Price, double Worth)>)
        [
            .. content.Recipes.Rows.Select(recipe => (recipe.Name, Worth.OfPrice(recipe.Changes), Worth.Of(recipe.Changes))),
            .. content.DailyDeals.Rows.Select(deal =>
                ($"deal {deal.Id}", deal.CurrencyCost * Worth.Of(deal.CurrencyType!), deal.Amount * Worth.Of(deal.Reward!))),
            .. Variables.SeneschalRecipeLevelRequirements.Select(trade => trade.RecipeName)
                .Where(trade => !trade.Contains("Superior", StringComparison.Ordinal))
                .Select(trade => (trade, Add(Variables.TradeCostForRecipe[trade]), Add(Variables.TradeResultForRecipe[trade]))),
            .. Levels.SelectMany(FindWork),
        ]
        where offer.Worth > 0 && offer.Price > 2 * offer.Worth
        select $"{offer.Name}: {offer.Price:0.#} for {offer.Worth:0.#}");

    [Fact]
    public void OfALargerPackEachPieceIsCheaper() => AssertNone(
        from product in content.ShopProducts.Rows
        let changes = content.Recipes.Rows.First(recipe => recipe.Name == product.ProductRecipe).Changes
        where product.Active && changes is [ChangeIntRemove, ChangeIntAdd]
        let price = (ChangeIntRemove)changes[0]
        let pack = (ChangeIntAdd)changes[1]
        group (pack.Value, Each: (double)pack.Value / -price.Value) by $"{pack.ResourceType} for {price.ResourceType}" into packs
        from fall in FindFalls(packs.OrderBy(pack => pack.Value).Select(pack => pack.Each), orSame: true)
        select $"{packs.Key}: {fall}");

    /// <summary>Gear that one has already is worth nothing. The Ashen Court gives its whole set away, so its pass and shop can only repeat
    /// some of it.</summary>
    [Fact]
    public void NoStoryGivesTheSamePieceTwice()
    {
        var recipes = content.Recipes.Rows.ToDictionary(recipe => recipe.Name, recipe => recipe.Changes);
        var seasons = content.Seasons.Rows.DistinctBy(season => season.FileBase).ToArray();
        var gifts = content.Chapters.Rows.ToLookup(
            chapter => Array.Find(seasons, season => season.ChapterQuestUnlockDates!.Any(opening => opening.Data == chapter.Id))?.FileBase,
            chapter => (chapter.Parts ?? []).Select(part => part.FirstClearReward).OfType<string>());
        (string Name, IEnumerable<string> Gifts)[] stories =
        [
            ("the story", [
                .. gifts[null].SelectMany(names => names),
                .. recipes.Keys.Where(name => name.StartsWith("tutorial_chest", StringComparison.Ordinal)),
            ]),
            .. from season in seasons
               where season.FileBase != "AshenCourt"
               let goods = content.ShopProducts.Rows.Where(product => product.SeasonFileBase == season.FileBase)
               select (season.FileBase, gifts[season.FileBase].SelectMany(names => names)
                   .Concat(season.SeasonPassExtraRewardRecipeIds!).Concat(goods.Select(product => product.ProductRecipe!))),
        ];
        AssertNone(
            from story in stories
            from piece in story.Gifts.SelectMany(name => recipes[name]).OfType<ChangeItemObjectAdd>()
                .GroupBy(gift => gift.CollectableIds[0])
            where piece.Count() > 1
            select $"{story.Name}: {piece.Key}");
    }

    /// <summary>For who uses all tokens and wins as often as duels are tuned for.</summary>
    [Fact]
    public void ABetterLeagueIsSomeWeeksAway()
    {
        const double Won = 0.55;
        var rules = Variables.PvP;
        var duels = 7.0 * 24 * 60 * 60 / rules.TourneyEnergyRegenTime * rules.TourneyRegenEnergy;
        var trophies = duels * (Won * rules.TourneyTrophyChangesBase[0] + (1 - Won) * rules.TourneyTrophyChangesBase[1]);
        Assert.All(rules.TrophiesPerLeague.Zip(rules.TrophiesPerLeague.Skip(1)),
            league => Assert.InRange((league.Second - league.First) / trophies, 1, 8));
    }

    /// <summary>Over an equal one.</summary>
    [Fact]
    public void OneVictoryIsOneStepOfATourneyAtMost() => AssertNone(
        from tourney in content.Tourneys.Rows
        from fall in FindFalls(tourney.RewardTierPointRequirement!.Select(points =>
            Math.Ceiling((double)points / Variables.PvP.TourneyPointsUsual)), orSame: true)
        select $"{tourney.TourneyId}: {fall}");

    /// <summary>What followers make of coins and ore and the shop has as well, at one of their levels.</summary>
    static IEnumerable<(string Name, double Price, double Worth)> FindWork(int level)
    {
        var rarity = GameVariables.GetFollowerRarityByLevel(level);
        var twice = 1 + Variables.FollowerCraftResourceDoubleChancePerLevel * level / 100;
        foreach (var recipe in Variables.HunterRecipeLevelRequirements.Where(recipe => recipe.Level <= level))
            yield return ($"{recipe.RecipeName} {level}",
                Worth.OfPrice(GameVariables.GetFollowerCraftingCostRecipe(recipe, "Hunter", level).Changes),
                twice * (recipe.RecipeName.EndsWith("element", StringComparison.Ordinal) ? Worth.Of("Rune2") : OfStone("Hunter")));
        var most = Variables.RunesmithCraftingMultiplierByRarity[rarity]
            * (Variables.RunesmithMaxAmount + Variables.RunesmithMaxAmountIncreasePerLevel * level);
        yield return ($"runes {level}", PriceOf("Runesmith"), (Variables.RunesmithCraftingMinAmount + most) / 2 * OfStone("Runesmith"));
        yield return ($"ticket {level}", PriceOf("Locksmith"), Variables.LocksmithDropAmount
            * (Add(Variables.LocksmithBaseDropChances) + level * Add(Variables.LocksmithDropChancesPerLevel)) / 100);

        double PriceOf(string crafter) =>
            Worth.OfPrice(GameVariables.GetFollowerCraftingCostRecipe(ResourceCache.TypeHash[crafter], level, rarity).Changes);

        double OfStone(string crafter) => GameVariables.GetCraftingRarityChancesForFollower(crafter, level)
            .Sum(chance => chance.Weight / 100 * Worth.Of($"Rune{Math.Max((int)chance.Data - 1, 0)}"));
    }

    static double Add(Dictionary<string, float> goods) => goods.Sum(good => good.Value * Worth.Of(good.Key));

    static IEnumerable<string> FindFalls(IEnumerable<double> steps, bool orSame = false) =>
        steps.Zip(steps.Skip(1)).Where(pair => orSame ? pair.Second <= pair.First : pair.Second < pair.First)
            .Select(pair => $"after {pair.First:0.##} comes {pair.Second:0.##}");

    static void AssertNone(IEnumerable<string> faults)
    {
        var lines = faults.ToArray();
        Assert.True(lines.Length == 0, $"{lines.Length} to look at:\n{string.Join('\n', lines)}");
    }

    [GeneratedRegex(@"\A(.+?)_?(\d+)\z")]
    private static partial Regex Step();
}
