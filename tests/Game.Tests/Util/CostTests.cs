namespace Ostrevan.Game.Tests.Util;

public class CostTests
{
    static readonly int Coin = ResourceCache.TypeHash["Coin"];

    static int Cost(Dictionary<string, MultiplyValue> costs, int multiplier, int shardOffset)
    {
        var total = new Dictionary<int, ChangeIntRemove>();
        ResourceUtility.AddCostToDictionary(total, costs, 1, 2, multiplier, shardOffset, 3, 4);
        return total.Values.Single().Value;
    }

    [Theory]
    [InlineData("Shard", 5, 2.5f, true, -15)]
    [InlineData("Coin", 5, 2.5f, true, -13)]
    [InlineData("Coin", 0, 2.5f, false, -3)]
    [InlineData("Coin", 0, -2.5f, false, 2)]
    public void HalvesOfACostRoundUp(string name, int baseValue, float value, bool multiply, int expected)
    {
        var cost = new MultiplyValue { BaseValue = baseValue, Value = value, Multiply = multiply };
        Assert.Equal(expected, Cost(new() { [name] = cost }, 3, 1));
    }

    [Fact]
    public void CostsOfTheSameResourceAddUp()
    {
        var rune = ResourceCache.TypeHash["Rune2_01"];
        var total = new Dictionary<int, ChangeIntRemove>();
        Dictionary<string, float> costs = new() { ["Rune"] = 1, ["Rune2_01"] = 2 };
        ResourceUtility.AddCostToDictionary(total, costs, rune, 0, 2, 0, 0, 0);
        Assert.Equal([(rune, -6)], total.Values.Select(cost => (cost.Hash, cost.Value)));
    }

    [Fact]
    public void FamiliesStandForWhatFitsTheCollectable()
    {
        var item = new TestCollectable { RarityIndex = 2, ElementIndex = 3, RelicType = 7, ShardType = "Armor" };
        Dictionary<string, float> costs =
            new() { ["Rune"] = 2.9f, ["Shard"] = 3, ["Glyph"] = 1, ["Relic3"] = 1, ["Coin"] = 5 };
        Assert.Equal(
            [("Rune2_03", -2), ("ShardArmor", -3), ("GlyphArmor", -1), ("Relic3_07", -1), ("Coin", -5)],
            costs.ToCostResourceChanges(item).Cast<ChangeIntRemove>().Select(cost => (cost.ResourceType, cost.Value)));
        Assert.Equal(
            "Rune3_03", ((ChangeIntRemove)costs.ToCostResourceChanges(item, targetRarityIndex: 4)[0]).ResourceType);
    }

    static readonly int RareFlux = ResourceCache.TypeHash["FluxRare"];
    static readonly TestCollectable Sword = new() { CollectableId = 300000, ResourceId = 5 };

    static ResourceChange[] Sacrifice(int count, long[]? copies, int[]? flux) =>
        new Dictionary<string, float> { ["Collectable"] = count }.ToCostResourceChanges(Sword, copies, flux);

    [Fact]
    public void FluxStandsInForMissingCopies()
    {
        var costs = Sacrifice(3, [21], [RareFlux, RareFlux]);
        Assert.Equal(21, Assert.IsType<ChangeObjectRemoveCollectable>(costs[0]).ResourceId);
        var flux = Assert.IsType<ChangeIntRemoveFlux>(Assert.Single(costs[1..]));
        Assert.Equal((RareFlux, -2), (flux.Hash, flux.Value));
    }

    [Fact]
    public void SacrificesMustMatchThePriceUnlessItIsAPreview()
    {
        Assert.Throws<InvalidOperationException>(() => Sacrifice(2, [21, 22, 23], null));
        Assert.Throws<InvalidOperationException>(() => Sacrifice(2, null, [RareFlux]));
        Assert.Equal([0L, 0], Sacrifice(2, null, null).Cast<ChangeObjectRemove>().Select(cost => cost.ResourceId));
    }

    [Fact]
    public void ConvertedAmountsRoundUpAndRemovalsStayNegative()
    {
        List<ResourceChange> results = [];
        ResourceUtility.ConvertToChangeIntRemove(results, new() { ["Coin"] = 10, ["Gem"] = -10 }, 0.25);
        ResourceUtility.ConvertToChangeIntAdd(results, new() { ["Coin"] = 1.1f }, 10);
        Assert.Equal([-3, -2, 12], results.Select(change => change.GetAmount()));
    }

    [Fact]
    public void CostsAreGivenBackByResource()
    {
        ResourceChange[] costs =
            [new ChangeIntRemove("Coin", -3), new ChangeIntRemove("Coin", -4), new ChangeObjectRemove("Item", 5)];
        Assert.Equal((Coin, 7), Assert.Single(ResourceUtility.GetResourceChangeAddForCosts(costs)!
            .Select(refund => (refund.Hash, refund.Value))));
        Assert.Null(ResourceUtility.GetResourceChangeAddForCosts(costs[2..]));
    }

    [Fact]
    public void RewardsAreMultipliedInsideNavigations()
    {
        var coins = new ChangeIntAdd("Coin", 3);
        ResourceUtility.MultiplyResourceChanges(1.5f, [new ChangeNavigate(5, coins), new ChangeTimerSetDuration()]);
        Assert.Equal(5, coins.Value);
        Assert.Throws<InvalidOperationException>(
            () => ResourceUtility.MultiplyResourceChanges(2, [new ChangeObjectAdd("Item", [])]));
    }

    [Fact]
    public void OnlyChangesOfOneKindAndResourceAreMerged()
    {
        var coins = new ChangeIntAdd("Coin", 3);
        Assert.True(ResourceUtility.TryConsolidateChange(coins, new ChangeIntAdd("Coin", 4)));
        Assert.Equal(7, coins.Value);
        Assert.False(ResourceUtility.TryConsolidateChange(coins, new ChangeIntAdd("Gem", 4)));
        Assert.False(ResourceUtility.TryConsolidateChange(new ChangeIntSet("Coin", 1), new ChangeIntSet("Coin", 2)));
        Assert.Throws<InvalidOperationException>(
            () => ResourceUtility.TryConsolidateChange(coins, new ChangeIntRemove("Coin", -4)));

        var range = new ChangeIntAddRandom("Coin", 1, 3);
        Assert.True(ResourceUtility.TryConsolidateChange(range, new ChangeIntAddRandom("Coin", 2, 5)));
        Assert.Equal((3, 8, 0), (range.MinValue, range.MaxValue, range.Value));
    }

    [Fact]
    public void WeightedChangesMergeOnlyWithTheSameWeight()
    {
        List<(ResourceChange Change, float Weight)> changes = [];
        changes.AddOrConsolidateRange(
        [
            (new ChangeIntAdd("Coin", 1), 0.5f),
            (new ChangeIntAdd("Coin", 2), 0.25f),
            (new ChangeIntAdd("Coin", 4), 0.5f),
        ]);
        Assert.Equal([(5, 0.5f), (2, 0.25f)], changes.Select(entry => (entry.Change.GetAmount(), entry.Weight)));
    }

    [Fact]
    public void CostsAreSummedAtTheTopLevelOnly()
    {
        ResourceChange[] changes =
        [
            new ChangeIntRemove("Coin", -30), new ChangeIntRemove("Coin", -20), new ChangeIntAdd("Coin", 5),
            new ChangeNavigate(5, new ChangeIntRemove("Coin", -7)),
        ];
        Assert.Equal(50, changes.GetResourceCost(Coin));
    }
}
