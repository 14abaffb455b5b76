namespace Ostrevan.Game.Tests.Util;

public class RandomRewardTests
{
    readonly RNGoddess rng = new(RNGoddess.Algorithm.MersenneTwister, false);

    public RandomRewardTests() => rng.seed(12345);

    static ChangeWeightedRandom Draw(params ResourceChange[] changes) =>
        new(Array.ConvertAll(changes, change => new WeightedData<ResourceChange>(change, 1)));

    [Fact]
    public void DrawsAreResolvedInOrderAndMerged()
    {
        ResourceChange[] changes =
        [
            new ChangeGroup { Then = [Draw(new ChangeIntAdd("Coin", 5)), Draw(Draw(new ChangeIntAdd("Coin", 2)))] },
            new ChangeIntAdd("Gem", 1),
        ];
        Assert.Equal(
            [("Coin", 7), ("Gem", 1)],
            changes.ProcessAndConsolidateRandomChanges(rng)
                .Select(change => (((ChangeIntAdd)change).ResourceType, change.GetAmount())));

        var other = new RNGoddess(RNGoddess.Algorithm.MersenneTwister, false);
        other.seed(12345);
        for (var i = 0; i < 3; i++) other.rand();
        Assert.Equal(other.rand(), rng.rand());
    }

    [Fact]
    public void MergingLeavesTheRecipeAsItIs()
    {
        ResourceChange[] recipe = [new ChangeIntAdd("Coin", 5), Draw(new ChangeIntAdd("Coin", 2))];
        recipe.ProcessAndConsolidateRandomChanges(rng);
        Assert.Equal(7, Assert.Single(recipe.ProcessAndConsolidateRandomChanges(rng)).GetAmount());
    }

    [Fact]
    public void ChoicesByChestLevelAreRefused() =>
        Assert.Throws<NotSupportedException>(() =>
            new ResourceChange[] { new ChangeWeightedRandomByChestLevel([]) }.ProcessAndConsolidateRandomChanges(rng));

    [Fact]
    public void SpellsAndMinionsGetALevelAndAreNew()
    {
        var spell = new ChangeObjectAdd("Spell", [new ChangeIntSet("SpellId", 200001)]);
        var minion = new ChangeObjectAdd("Minion", [new ChangeIntSet("Level", 0), new ChangeIntFlagAdd("Flags", 1)]);
        ResourceUtility.ProccessRandomCollectableRewards([null, spell, Draw(minion)], rng);

        Assert.Equal([("SpellId", 200001), ("Level", 1), ("Flags", 4)], Fields(spell));
        Assert.Equal([("Level", 1), ("Flags", 5)], Fields(minion));
        Assert.IsType<ChangeTimerObjectAdd>(minion.Then![^1]);
    }

    [Fact]
    public void AKnownSpellKeepsItsFlags()
    {
        var spell = new ChangeObjectAdd("Spell", [new ChangeIntSet("Level", 7), new ChangeIntFlagAdd("Flags", 20)]);
        ResourceUtility.ProccessRandomCollectableRewards(spell, rng);
        Assert.Equal([("Level", 7), ("Flags", 20)], Fields(spell));
    }

    [Fact]
    public void FamiliesAreDrawnFrom()
    {
        var shards = (ChangeWeightedRandom)ResourceUtility.BuildDynamicIntResourceChange("Shard3", 2);
        Assert.Equal(
            [("ShardAccessory3", 2), ("ShardArmor3", 2), ("ShardMinion3", 2), ("ShardSpell3", 2), ("ShardWeapon3", 2)],
            shards.PossibleChanges.Select(entry => (((ChangeIntAdd)entry.Data).ResourceType, entry.Data.GetAmount())));
        Assert.IsType<ChangeIntAdd>(ResourceUtility.BuildDynamicIntResourceChange("Rune0", 2));
    }

    static IEnumerable<(string, int)> Fields(ChangeObjectAdd add) =>
        add.Then!.OfType<ChangeIntField>().Select(field => (field.ResourceType, field.Value));
}
