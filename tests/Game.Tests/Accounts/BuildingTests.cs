/*
 * Checks the followers' buildings: timers, harvests, upgrades, previews, skills and stored
 * recipes. The helper unpacks an account holding one building and takes it from FollowerRetinue;
 * its date is the account's clock, which the time properties read. Crafters wait for a Timer
 * record, while harvesters fill up from their CollectDate.
 */
namespace Ostrevan.Game.Tests.Accounts;

public class BuildingTests
{
    static BuildingResource Building(TestResource building, long date = 0) =>
        new TestAccount(date) { building }.Unpack().FollowerRetinue[0];

    /// <summary>
    /// Remaining time is EndDate minus the clock and never drops below 0: 700 - 400 = 300. At
    /// exactly 700 the crafter is already ready.
    /// </summary>
    [Theory]
    [InlineData(50, 600, false)]
    [InlineData(400, 300, false)]
    [InlineData(700, 0, true)]
    [InlineData(900, 0, true)]
    public void ACrafterIsReadyWhenItsTimerEnds(long date, long remaining, bool isReady)
    {
        var timer = new TestResource("Timer", 2) { { "StartDate", 100 }, { "EndDate", 700 } };
        var crafter = Building(new TestResource("Armorer", 1) { timer }, date);
        Assert.Equal((remaining, isReady), (crafter.RemainingTime, crafter.CanCollect(date, true)));
    }

    [Fact]
    public void WithoutATimerNothingIsReady()
    {
        var crafter = Building(new TestResource("Armorer", 1));
        // Without a timer the remaining time is -1, which keeps it apart from a finished timer's
        // 0.
        Assert.Equal((-1, false), (crafter.RemainingTime, crafter.CanCollect(1, false)));
        Assert.False(Building(new TestResource("Guard", 1)).CanCollect(1, false));
    }

    /// <summary>
    /// Filling takes 10800, so a start at 1000 ends at 11800. Half that time gives 30 of 60 food,
    /// and elapsed time stops at 10800. At zero elapsed time CurrentResources reports the full 60,
    /// so it is not a plain share of the time.
    /// </summary>
    [Theory]
    [InlineData(1000, 0, 10800, false, 60)]
    [InlineData(6400, 5400, 5400, false, 30)]
    [InlineData(20000, 10800, 0, true, 60)]
    public void AHarvesterFillsUp(long date, long elapsed, long remaining, bool isFull, int food)
    {
        var farmer = Building(new TestResource("Farmer", 1) { { "Level", 1 }, { "CollectDate", 1000 } }, date);
        Assert.Equal(11800, farmer.EndCollectionDate);
        Assert.Equal((elapsed, remaining), (farmer.ElapsedCollectionTime, farmer.RemainingCollectionTime));
        // The first call passes date 0 and still finds the farmer full at 20000, so fullness
        // follows the account's clock, not the argument. Without the fullness check a harvester is
        // not reported as ready.
        Assert.Equal((isFull, false), (farmer.CanCollect(0, true), farmer.CanCollect(date, false)));
        Assert.Equal(food, ((ChangeIntAdd)Assert.Single(farmer.CurrentResources)).Value);
        Assert.Equal(60, ((ChangeIntAdd)Assert.Single(farmer.TotalResources)).Value);
    }

    /// <summary>
    /// The farmer has been full since 11800, but a running timer still blocks collecting until it
    /// ends at 20100.
    /// </summary>
    [Theory]
    [InlineData(20000, false)]
    [InlineData(20100, true)]
    public void AFullHarvesterGivesNothingWhileItRests(long date, bool isReady)
    {
        var timer = new TestResource("Timer", 2) { { "StartDate", 19000 }, { "EndDate", 20100 } };
        var farmer = Building(new TestResource("Farmer", 1) { timer, { "Level", 1 }, { "CollectDate", 1000 } }, date);
        Assert.Equal((0, isReady), (farmer.RemainingCollectionTime, farmer.CanCollect(date, checkHarvesterIsFull: true)));
    }

    /// <summary>
    /// Coin and food are plentiful, so cost does not decide. Rarity 0 allows levels up to 5; there
    /// the next step is a rarity upgrade, which needs the crystal. At rarity 1 level 5 can grow on
    /// without one, and level 50 at rarity 5 is the end. The Citadel cannot be upgraded this way.
    /// </summary>
    [Theory]
    [InlineData("Guard", 4, 0, false, true)]
    [InlineData("Guard", 5, 0, false, false)]
    [InlineData("Guard", 5, 0, true, true)]
    [InlineData("Guard", 5, 1, false, true)]
    [InlineData("Guard", 50, 5, true, false)]
    [InlineData("Citadel", 4, 0, true, false)]
    public void AFollowerGrowsLevelByLevelThenInRarity(
        string role, int level, int rarity, bool hasCrystal, bool canUpgrade)
    {
        Member member = new TestAccount
        {
            { "Coin", 100000 }, { "Food", 100000 }, { "Crystal_Guard", hasCrystal ? 1 : 0 },
            new TestResource(role, 1) { { "Level", level }, { "CurrentRarity", rarity } },
        };
        Assert.Equal(canUpgrade, member.FollowerRetinue[0].CanUpgrade(member, 0));
    }

    /// <summary>
    /// The preview is a detached resource with id -1, so the member's own farmer stays at level 1.
    /// Its collection time is 18000, against 10800 at level 1.
    /// </summary>
    [Fact]
    public void APreviewAnswersForAnotherLevel()
    {
        Member member = new TestAccount { new TestResource("Farmer", 1) { { "Level", 1 } } };
        var farmer = BuildingResource.CreateTargetResourceState(member, "Farmer", 12, 2);
        Assert.Equal((12, 2, -1, 18000), (
            farmer.Level, farmer.CurrentRarity, farmer.ResourceId, farmer.TotalCollectionTime));
        Assert.Equal(1, Assert.Single(member.FollowerRetinue).Level);
    }

    /// <summary>
    /// Skill index 3 lies past the stored ones and gives 0 instead of throwing.
    /// </summary>
    [Fact]
    public void SkillsBeyondTheThirdHaveNoPoints()
    {
        var citadel = Building(new TestResource("Citadel", 1) { { "DarkSkill2", 4 } });
        Assert.Equal((4, 0), (
            citadel.GetSpentSkillPoints(CitadelSkillGroup.DarkSkill, 2),
            citadel.GetSpentSkillPoints(CitadelSkillGroup.OffenseSkill, 3)));
    }

    /// <summary>
    /// The text must hold exactly one list; tokens left after it, even an empty second list, are
    /// refused.
    /// </summary>
    [Fact]
    public void StoredChangesAreOneList()
    {
        Assert.Equal(5, ((ChangeIntAdd)Assert.Single(Read("[{ChangeIntAdd,\"Coin\",5}]"))).Value);
        var error = Assert.Throws<FormatException>(() => Read("[] []"));
        Assert.Equal("Excess resource change tokens?!", error.Message);

        static ResourceChange[] Read(string text) =>
            Building(new TestResource("Seneschal", 1) { { "ResourceChanges", text } })
                .GetResourceChangeList(new RecipeParser());
    }

    /// <summary>
    /// The removal goes to the costs and keeps its negative value, the addition goes to the
    /// rewards. Without clone the results are the recipe's own change objects, so altering them
    /// would alter the recipe.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ATradeHasAPriceAndAGood(bool clone)
    {
        var recipe = new ResourceRecipe("gift", null, [new ChangeIntRemove("Coin", -50), new ChangeIntAdd("Gem", 2)]);
        Building(new TestResource("Fae", 1)).SplitRecipeCostRewards(recipe, out var costs, out var rewards, clone);
        Assert.Equal(-50, ((ChangeIntRemove)Assert.Single(costs)).Value);
        Assert.Equal(2, ((ChangeIntAdd)Assert.Single(rewards)).Value);
        Assert.Equal(!clone, ReferenceEquals(recipe.Changes[1], rewards[0]));
    }
}
