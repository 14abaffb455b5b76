/*
 * Checks what harvesting followers yield, how long a full harvest takes and which types may
 * harvest at all. The yield is the full amount scaled by the time passed, and the period depends
 * on the type and the rarity. Types without a harvest throw, with messages compared through
 * AssertError.
 */
using static Ostrevan.Game.Tests.Variables.Errors;

namespace Ostrevan.Game.Tests.Variables;

public class HarvestTests
{
    static int Hash(string type) => ResourceCache.TypeHash[type];

    /// <summary>
    /// Both -1 and 0 seconds stand for a full period, while a single second still yields 1 Food. A
    /// Merchant of rarity 5 gives 600 coins in 3600 seconds, so 1800 seconds give 300, at level 50
    /// as at level 1.
    /// </summary>
    [Theory]
    [InlineData("Farmer", 10, 0, -1, "Food 114")]
    [InlineData("Farmer", 10, 0, 0, "Food 114")] // no time counts as the full period
    [InlineData("Farmer", 10, 0, 1, "Food 1")]
    [InlineData("Farmer", 10, 0, 1000, "Food 11")]
    [InlineData("Miner", 5, 1, -1, "Ore 56")]
    [InlineData("Merchant", 1, 5, -1, "Coin 600")]
    [InlineData("Merchant", 50, 5, 1800, "Coin 300")]
    public void Harvests(string type, int level, int rarity, long seconds, string resources) => Assert.Equal(
        resources, GameVariables.GetFollowerHarvestResources(Follower.Of(type, level, rarity), seconds).InShort());

    /// <summary>
    /// The follower has rarity 2, which counts when the override is -1; other rows replace it with
    /// 5.
    /// </summary>
    [Theory]
    [InlineData("Farmer", -1, 18000)]
    [InlineData("Miner", 5, 28800)]
    [InlineData("Merchant", 5, 3600)]
    public void Periods(string type, int overrideRarity, int seconds) => Assert.Equal(
        seconds, GameVariables.GetFollowerHarvestDuration(Follower.Of(type, 1, 2), overrideRarity));

    [Fact]
    public void EachResourceIsListedOnce()
    {
        Assert.Equal([Hash("Ore")], GameVariables.GetFollowerHarvesterResourceHashes(Hash("Miner")));
        // The order is part of the check, so moving an entry in the table makes this fail.
        Assert.Equal([Hash("Food"), Hash("Ore"), Hash("Coin")],
            GameVariables.Inst.AllHarvesterFollowerResourceHashes);
    }

    [Fact]
    public void OthersDoNotHarvest()
    {
        AssertError("Follower 'Guard' does have an associated collection duration!",
            () => GameVariables.GetFollowerHarvestDuration(Hash("Guard"), 0));
        AssertError("Follower 'Guard' does have an associated collection amount!",
            () => GameVariables.GetFollowerHarvestResources(Hash("Guard"), 1, 0, 60));
        // The daily collection is a separate table: the Farmer harvests but has no entry there.
        AssertError("Follower 'Farmer' does have an associated daily collection!",
            () => GameVariables.GetDailyCollectionResources(Follower.Of("Farmer", 1), 60));
    }

    /// <summary>
    /// Collections fall on multiples of 86400 seconds. Exactly on such a moment the next one is a
    /// whole day away, so the result is never 0 in these rows.
    /// </summary>
    [Theory]
    [InlineData(86399, 1)]
    [InlineData(86400, 86400)]
    public void TimeToTheNextDailyCollection(long date, long seconds) =>
        Assert.Equal(seconds, GameVariables.GetDurationForNextCollectionTime(date));
}
