using Ostrevan.Server;
using Ostrevan.Server.Accounts;
using Ostrevan.Server.Citadel;
using static Ostrevan.GameVariables;

namespace Ostrevan.Client.Tests.Server;

/// <summary>What comes out of workshops, ten thousand times, against the chances that players are told.</summary>
public sealed class CitadelProductTests(ServerContentFixture fixture)
{
    const int Count = 10_000;

    /// <summary>So far from the expected share chance alone does not lead.</summary>
    const double Tolerance = 0.025;

    readonly Recipes recipes = new(fixture.Content);
    readonly RNGoddess random = new(RNGoddess.Algorithm.MersenneTwister, reseed: false);

    public static MatrixTheoryData<string, int> Smiths { get; } = new(["Armorer", "Artisan", "Weaponsmith"], [1, 23, 50]);

    [Theory]
    [MemberData(nameof(Smiths))]
    public void GearHasTheRaritiesThatTheLevelPromises(string role, int level)
    {
        var crafter = Create(role, level);
        var date = Utc.GetDate();
        var makes = crafter.GetCraftRecipeLevelsAndNames().Select(recipe => recipe.RecipeName)
            .Where(Inst.CraftingResultForRecipe.ContainsKey).ToArray();
        foreach (var recipe in makes)
        {
            var offer = (ChangeItemObjectAddWithChoice)GetFollowerCraftingResult(recipe, role);
            var choice = new ChangeItemObjectAddWithChoice.ChangeChoice
                { GearType = GetFollowerCraftingGearTypes(crafter.Hash)[0], GearSet = "Guard" };
            var possible = offer.FindItems(choice, date).Select(item => item.Id).ToHashSet();
            var made = Draw(() => (ChangeItemObjectAdd)new Products(crafter, recipes, random).Make(recipe, choice).Single());
            Assert.All(made, item => Assert.Equal(Math.Min(level, Inst.CollectableMaxLevelPerRarity[item.Rarity]), item.Level));
            AssertRarities(crafter, made.Select(item => item.Rarity));
            AssertShares(made.Select(item => item.CollectableIds.Single()), possible.Select(id => (id, 1f)));
        }
    }

    [Theory]
    [InlineData("hunter_random", 1)]
    [InlineData("hunter_random", 34)]
    [InlineData("hunter_random_rune", 50)]
    [InlineData("hunter_random_scroll", 15)]
    public void TheHunterFindsWhatHerLevelPromises(string recipe, int level)
    {
        var hunter = Create("Hunter", level);
        var found = Draw(() => (ChangeIntAdd)new Products(hunter, recipes, random).Make(recipe, null).Single());
        AssertRarities(hunter, found.Select(stone => stone.ResourceType.First(char.IsDigit) - '0' + 1));
        AssertShares(found.Select(stone => stone.Value), [(1, 100 - hunter.DoubleChance), (2, hunter.DoubleChance)]);
        var runes = recipe switch { "hunter_random" => 1, "hunter_random_rune" => 2, _ => 0 };
        AssertShares(found.Select(stone => stone.ResourceType[0]), [('R', runes), ('S', 2 - runes)]);
    }

    [Theory]
    [InlineData("Mage")]
    [InlineData("Stablemaster")]
    public void SpellsAndMinionsHaveTheRaritiesThatTheLevelPromises(string role)
    {
        var crafter = Create(role, 30);
        var made = Draw(() => (ChangeCollectableObjectAdd)new Products(crafter, recipes, random).Finish().Single());
        AssertRarities(crafter, made.Select(piece => piece.Rarity));
    }

    [Fact]
    public void RunesAndTicketsComeInTheAmountsOfTheRules()
    {
        var runesmith = Create("Runesmith", 20);
        var locksmith = Create("Locksmith", 40);
        var runes = Draw(() => ((ChangeIntAdd)new Products(runesmith, recipes, random).Finish().Single()).Value);
        Assert.Equal((Inst.RunesmithCraftingMinAmount, runesmith.AmountCap), (runes.Min(), runes.Max()));
        var tickets = Draw(() => (ChangeIntAdd)new Products(locksmith, recipes, random).Finish().Single());
        AssertShares(tickets.Select(ticket => ticket.ResourceType), [("LootTicketSkirmish", 80), ("LootTicketDungeon", 20)]);
        AssertShares(tickets.Select(ticket => ticket.Value), [(1, 60), (2, 40)]);
    }

    /// <summary>Runes and scrolls have their rarity in their name, from uncommon on.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(30)]
    [InlineData(50)]
    public void RunesHaveTheRaritiesThatTheirPanelTells(int level)
    {
        var runesmith = Create("Runesmith", level);
        var made = Draw(() => (ChangeIntAdd)new Products(runesmith, recipes, random).Finish().Single());
        AssertShares(made.Select(rune => (RarityType)(rune.ResourceType[4] - '0' + 1)), BuildingTexts.FindChances(runesmith));
    }

    [Theory]
    [InlineData("hunter_random_rune_of_element")]
    [InlineData("hunter_random_scroll_of_element")]
    public void WhatTheHunterIsSentForHasTheRarityThatHerMenuTells(string recipe)
    {
        var offer = (ChangeWithChoice)recipes.ChangesOf(recipe).Single();
        var hunter = Create("Hunter", 30);
        var found = Draw(() =>
            (ChangeIntAdd)new Products(hunter, recipes, random).Make(recipe, new ChangeWithChoice.ChangeChoice(2)).Single());
        AssertShares(found.Select(stone => stone.ResourceType), [(((ChangeIntAdd)offer.PossibleChanges![2]).ResourceType, 1)]);
        AssertShares(found.Select(stone => stone.Value), [(1, 100 - hunter.DoubleChance), (2, hunter.DoubleChance)]);
        Assert.Equal([((RarityType)(found[0].ResourceType.First(char.IsDigit) - '0' + 1), 100f)], BuildingTexts.FindChances(offer));
    }

    BuildingResource Create(string role, int level) => BuildingResource.CreateTargetResourceState(
        AccountRecipes.CreateMember(1, fixture.Content.Read("Server/NewAccount.recipes")), role, level, 0);

    static T[] Draw<T>(Func<T> make) => [.. Enumerable.Range(0, Count).Select(_ => make())];

    static void AssertRarities(BuildingResource crafter, IEnumerable<int> drawn) =>
        AssertShares(drawn, GetCraftingRarityChances(crafter).Select(chance => ((int)chance.Data, chance.Weight)));

    static void AssertShares<T>(IEnumerable<T> drawn, IEnumerable<(T Sort, float Weight)> expected) where T : notnull
    {
        var counts = drawn.CountBy(sort => sort).ToDictionary();
        var sum = expected.Sum(chance => chance.Weight);
        foreach (var (sort, weight) in expected)
        {
            var share = counts.GetValueOrDefault(sort) / (double)Count;
            Assert.True(Math.Abs(share - weight / sum) < Tolerance && (weight > 0 || share == 0),
                $"{sort}: {share:P1} for {weight / sum:P1}");
            counts.Remove(sort);
        }
        Assert.Empty(counts);
    }
}
