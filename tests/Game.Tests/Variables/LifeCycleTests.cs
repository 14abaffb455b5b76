/*
 * Checks how GameVariables becomes current, is loaded from text and is released. Initialise makes
 * an object current, Dispose gives the place up, and Load replaces the current values with those
 * of a file. The constructor clears the shared object before each test and Dispose puts the
 * built-in values back, so tests of other classes find what they expect. The collection keeps
 * tests that rely on the same object from running at the same time.
 */
namespace Ostrevan.Game.Tests.Variables;

[Collection(GameServicesCollection.Name)]
public sealed class LifeCycleTests : IDisposable
{
    public LifeCycleTests() => GameVariables.Inst.Dispose();

    public void Dispose()
    {
        // A test may end without a current object, hence the null check; Initialise would throw if
        // one were still set.
        GameVariables.Inst?.Dispose();
        new GameVariables().Initialise();
    }

    [Fact]
    public void OneObjectIsCurrentAtATime()
    {
        var first = new GameVariables();
        var second = new GameVariables();
        // Constructing an object does not make it current; only Initialise does.
        Assert.Null(GameVariables.Inst);

        first.Initialise();
        var error = Assert.Throws<InvalidOperationException>(second.Initialise);
        Assert.Equal("Game variables is already set!", error.Message);
        // Disposing an object that is not current must leave the current one in place. It can
        // still be initialised later, as the end of this test shows.
        second.Dispose();
        Assert.Same(first, GameVariables.Inst);

        first.Dispose();
        Assert.Null(GameVariables.Inst);
        second.Initialise();
        Assert.Same(second, GameVariables.Inst);
    }

    [Fact]
    public void TablesAreDerivedFromTheLoadedValues()
    {
        GameVariables.Load(
            """
            {
              "BigGemLevelMultipliers": [1, 4], "DailyBountyResetGemCosts": [7, 9], "KingdomMaxBazaarTier": 40,
              "KingdomBazaarUpgradePurchaseCount": [1, 2, 3], "KingdomSeasonLeaderboardRecipeIds": { "2": "second" },
              "Party": { "PartyPlatformGroups": { "Switch": ["Switch"] } }
            }
            """, "hash");

        var variables = GameVariables.Inst;
        Assert.Equal("hash", variables.VariableHash);
        Assert.Equal(4, variables.MaxBigGemLevelMultiplier);
        // The file's 40 is overruled: the tier comes from the purchase counts, three entries
        // making 2 the highest index.
        Assert.Equal(2, variables.KingdomMaxBazaarTier);
        // The file's rank 2 is merged into the built-in ranks and sorted as a number, not as text.
        Assert.Equal([0, 1, 2, 3, 5, 10, 20, 50, 100], variables.KingdomSeasonLeaderboardOrderedRankKeys);
        Assert.Equal(
            [("Gem", -7), ("Gem", -9)],
            variables.DailyBountyResetResourceChangeCosts.Cast<ChangeIntRemove>()
                .Select(cost => (cost.ResourceType, cost.Value)));
        // A mask combines one bit per platform of a group. The file's group holds only Switch and
        // gives the single bit 32, while PS5 gets 64 + 1.
        Assert.Equal((32, 65, 130, 28), (Mask(PlatformType.Switch), Mask(PlatformType.PS5), Mask(PlatformType.XboxOne),
            Mask(PlatformType.PC)));

        int Mask(PlatformType platform) => variables.Party.PartyPlatformMasks[platform];
    }

    /// <summary>
    /// The three texts fail at different points: cut-off JSON, a recipe that can't be read, and an
    /// empty list from which no maximum can be taken.
    /// </summary>
    [Theory]
    [InlineData("{ \"BaseCoinCap\": 5, \"BaseFoodCap\": ")]
    [InlineData("{ \"BaseCoinCap\": 5, \"CraftingResultForRecipe\": { \"armorer_random\": { \"Level\": 3 } } }")]
    [InlineData("{ \"BaseCoinCap\": 5, \"BigGemLevelMultipliers\": [] }")]
    public void ABrokenFileLeavesTheBuiltInValues(string text)
    {
        GameVariables.Load("{ \"BaseCoinCap\": 6 }", "first");
        Assert.False(GameVariables.Load(text, "second"));
        // After a failure neither the 5 of the broken file nor the 6 loaded before it remains, and
        // the hash is emptied along with them.
        Assert.Equal((10000, 11, ""), (GameVariables.Inst.BaseCoinCap, GameVariables.Inst.MaxBigGemLevelMultiplier,
            GameVariables.Inst.VariableHash));
    }

    /// <summary>
    /// Both caps have to be set in the shipped file, since without them the modifier is 0 in both
    /// directions.
    /// </summary>
    [Fact]
    public void TheShippedFileCanBeUsed()
    {
        Assert.True(GameVariables.Load(ContentFiles.Read("GameData/GameVariables.json"), "hash"));
        Assert.True(GameVariables.GetGearScoreDamageModifier(1100, 1000) > 0);
        Assert.True(GameVariables.GetGearScoreDamageModifier(1000, 1100) < 0);
    }

    /// <summary>
    /// An empty text counts as success, so its hash is kept, unlike that of a broken file.
    /// </summary>
    [Theory]
    [InlineData(null)]
    [InlineData("")]
    public void AnEmptyFileGivesTheBuiltInValues(string? text)
    {
        Assert.True(GameVariables.Load(text, "hash"));
        Assert.Equal((10000, "hash"), (GameVariables.Inst.BaseCoinCap, GameVariables.Inst.VariableHash));
    }
}
