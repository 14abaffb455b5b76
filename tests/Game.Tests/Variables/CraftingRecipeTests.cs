/*
 * Checks what followers ask and give for crafting: the cost recipe, the result, the gear types and
 * the price of finishing a job early. Tests call the static methods of GameVariables, which read
 * the current shared object, and compare costs in the short text form of InShort, where a minus
 * marks a payment. Requirement takes a recipe's only requirement apart, so a test fails as soon as
 * a recipe carries a second one. Failing calls go through AssertError, which pins the exact
 * message.
 */
using Ostrevan.Game.Tests.Accounts;
using static Ostrevan.Game.Tests.Variables.Errors;

namespace Ostrevan.Game.Tests.Variables;

public class CraftingRecipeTests
{
    /// <summary>
    /// Several overloads take a type's hash instead of its name. The indexer throws for an unknown
    /// name, so a misspelt type can't pass unnoticed.
    /// </summary>
    static int Hash(string type) => ResourceCache.TypeHash[type];

    /// <summary>
    /// The last number is the level the recipe demands, not the one passed in: level 42 gets a
    /// recipe that needs 35, and level 10 one that needs 1. The passed level therefore only selects
    /// the costs and their threshold.
    /// </summary>
    [Theory]
    [InlineData("armorer_random", "Armorer", 10, "Coin -680, Ore -120", 1)]
    [InlineData("armorer_specific", "Armorer", 42, "Ore -500, Gem -350, Relic2 -1", 35)]
    [InlineData("weaponsmith_element_select", "Weaponsmith", 50, "Ore -750, Crystal_Weaponsmith -1", 50)]
    [InlineData("hunter_random_scroll_of_element", "Hunter", 25, "Coin -2610, Ore -306, Gem -100", 25)]
    public void NamedRecipes(string name, string follower, int level, string costs, int levelRequirement)
    {
        var recipe = GameVariables.GetFollowerCraftingCostRecipe(name, follower, level);
        Assert.Equal($"citadel_{follower.ToLowerInvariant()}_{name}_cost", recipe.Name);
        Assert.Equal(costs, recipe.Changes.InShort());
        var (path, check) = Requirement<CheckIntGte>(recipe);
        Assert.Equal((follower, "Level", levelRequirement), (path, check.ResourceType, check.Value));
    }

    /// <summary>
    /// A recipe asked for by hash and number has the job itself as its first change, ahead of the
    /// costs. That is why the costs are compared from index 1 on.
    /// </summary>
    [Fact]
    public void CraftersWithOneRecipeStartTheirJobAtOnce()
    {
        var recipe = GameVariables.GetFollowerCraftingCostRecipe(Hash("Stablemaster"), 3, 2);
        Assert.Equal("citadel_stablemaster_3_cost", recipe.Name);
        Assert.Equal("Coin -68, Food -136", recipe.Changes[1..].InShort());

        var job = Assert.IsType<ChangeNavigate>(recipe.Changes[0]);
        Assert.Equal("Stablemaster", Assert.Single(job.Path).ResourceType);
        // The timer lasts 14400 seconds, which is 4 hours.
        Assert.Equal(14400, Assert.IsType<ChangeTimerObjectAdd>(Assert.Single(job.Then!)).Length);
        // The requirement is a negated existence check, so the recipe is refused while the object
        // it looks for is there.
        Assert.IsType<CheckObjectExists>(Assert.Single(Requirement<CheckNot>(recipe).Check.Then!));
    }

    [Fact]
    public void RecipesThatDoNotExist()
    {
        AssertError("Armorer does not contain a recipe for hunter_random!",
            () => GameVariables.GetFollowerCraftingCostRecipe("hunter_random", "Armorer", 1));
        AssertError("No craft cost recipe for gift",
            () => GameVariables.GetFollowerCraftingCostRecipe("gift", 1, "Armorer", 1));
        AssertError("Trying to get craft recipe for an invalid follower: Mage",
            () => GameVariables.GetFollowerCraftingRecipeLevelRequirements("Mage"));
        AssertError("Follower 'Guard' does not craft items!",
            () => GameVariables.GetFollowerCraftingDuration(Hash("Guard"), 0));
        // Index 6 is the Armorer's last recipe. Index 7 fails as a plain array access does,
        // without a message of its own.
        Assert.Equal("armorer_element_select",
            GameVariables.GetFollowerCraftingRecipeName(6, Hash("Armorer")).RecipeName);
        Assert.Throws<IndexOutOfRangeException>(() => GameVariables.GetFollowerCraftingRecipeName(7, Hash("Armorer")));
    }

    [Fact]
    public void GearCrafters()
    {
        Assert.Equal([GearType.Weapon, GearType.Shield],
            GameVariables.GetFollowerCraftingGearTypes(Hash("Weaponsmith")));
        // The expected value is the table of the current object, so the test still holds when the
        // table's content changes.
        Assert.Equal(GameVariables.Inst.ArtisanCraftingGearTypes,
            GameVariables.GetItemCrafterReforgeGearType("Artisan"));
        Assert.Equal(23, GameVariables.GetFollowerLevelCap(Follower.Of("Armorer", 23)));
        AssertError("Follower 'Mage' does not craft gear!",
            () => GameVariables.GetFollowerCraftingGearTypes(Hash("Mage")));
        AssertError("Unsupported Follower type for reforge: Mage",
            () => GameVariables.GetItemCrafterReforgeGearType("Mage"));
        AssertError("Follower 'Mage' does have an associated rarity cap!",
            () => GameVariables.GetFollowerLevelCap(Follower.Of("Mage", 23)));
    }

    /// <summary>
    /// The first result is changed on purpose. If the method handed out the object from its table,
    /// the second call would return level 9 and every later caller would get the spoiled entry.
    /// </summary>
    [Fact]
    public void EachResultIsACopy()
    {
        var result = Jewel();
        Assert.Equal(Constants.AllGearTypesAccessories, result.PossibleGearTypes);
        result.Level = 9;
        Assert.Equal(0, Jewel().Level);

        static ChangeItemObjectAddWithChoice Jewel() =>
            (ChangeItemObjectAddWithChoice)GameVariables.GetFollowerCraftingResult("artisan_random", "Artisan");
    }

    /// <summary>
    /// A dictionary passed by the caller is searched for the recipe, and its single change comes
    /// back as a new object. The last call shows that hunter_random has no result without that
    /// dictionary.
    /// </summary>
    [Fact]
    public void GivenRecipesGoFirst()
    {
        var coin = new ChangeIntAdd("Coin", 1);
        var recipes = new Dictionary<string, ResourceRecipe>
        {
            ["hunter_random"] = new("hunter_random", null, [coin]),
            ["two"] = new("two", null, [coin, coin]),
        };
        var result = GameVariables.GetFollowerCraftingResult("hunter_random", "Hunter", recipes);
        Assert.Equal("Coin 1", new[] { result }.InShort());
        Assert.NotSame(coin, result);
        // A result is one change, so a recipe with two is refused rather than cut down to its
        // first.
        AssertError("Follower recipes dont support multiple resource changes inrecipe for two",
            () => GameVariables.GetFollowerCraftingResult("two", "Hunter", recipes));
        AssertError("No crafting result recipe for hunter_random",
            () => GameVariables.GetFollowerCraftingResult("hunter_random", "Hunter"));
    }

    /// <summary>
    /// A gem pays for 120 seconds, and a started block counts in full: 121 seconds cost 2 gems,
    /// 3600 cost 30, and a job with no time left costs nothing.
    /// </summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(120, 1)]
    [InlineData(121, 2)]
    [InlineData(3600, 30)]
    public void GemsFinishAJob(long seconds, int gems) =>
        Assert.Equal(gems, GameVariables.Inst.GetGemCostToCompleteTrade(seconds));

    /// <summary>
    /// At 10000 the timer has 500 seconds left, and 500 / 120 rounds up to 5 gems. The Farmer's
    /// date moves to 9400, which is 10000 less the timer's whole length of 600 seconds, so the
    /// harvest counts the skipped time as well. The Mage has no such change, hence null.
    /// </summary>
    [Theory]
    [InlineData("Mage", null)]
    [InlineData("Farmer", 9400L)]
    public void AHarvesterThatFinishesIsFull(string type, long? collectDate)
    {
        Member member = new TestAccount(10000)
        {
            new TestResource(type) { new TestResource("Timer") { { "StartDate", 9900 }, { "EndDate", 10500 } } },
        };
        var building = member.FollowerRetinue.Single();
        var recipe = GameVariables.GetFollowerSpeedUpCostRecipe(member, building);

        Assert.Equal($"citadel_{type.ToLowerInvariant()}_speedup_cost", recipe.Name);
        Assert.Equal("Timer", Requirement<CheckObjectExists>(recipe).Check.ResourceType);
        // The gem price has to stay the first change, because only that one is compared here.
        Assert.Equal("Gem -5", recipe.Changes[..1].InShort());
        var harvest = recipe.Changes.OfType<ChangeNavigate>().SingleOrDefault();
        Assert.Equal(collectDate, (harvest?.Then![0] as ChangeLongSet)?.Value);
    }

    /// <summary>
    /// Single and IsType are strict: one requirement, one step in its path, one check, and exactly
    /// the type T, not a type derived from it.
    /// </summary>
    static (string? Path, T Check) Requirement<T>(ResourceRecipe recipe)
    {
        var requirement = Assert.IsType<ChangeNavigate>(Assert.Single(recipe.Requirements!));
        return (Assert.Single(requirement.Path).ResourceType, Assert.IsType<T>(Assert.Single(requirement.Then!)));
    }
}
