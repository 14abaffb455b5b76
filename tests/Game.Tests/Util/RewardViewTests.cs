using Ostrevan.Game.Tests.Accounts;

namespace Ostrevan.Game.Tests.Util;

public class RewardViewTests
{
    readonly ChangeIntAdd reward = new("Coin", 5);
    readonly ChangeIntRemove cost = new("Gem", -2);

    [Fact]
    public void RewardsAndCostsArePartedInsideNavigations()
    {
        var navigate = new ChangeNavigate(5, [new ChangeGroup { Then = [reward, cost] }]);
        Assert.Equal([reward], new ResourceChange[] { navigate }.GetResourceRewardChanges());
        Assert.Equal([cost], new ResourceChange[] { navigate }.GetResourceCostChanges(canNavigate: true));
        Assert.Equal([navigate], new ResourceChange[] { navigate }.GetResourceCostChanges());
    }

    [Fact]
    public void TimersAreNeitherRewardNorCost()
    {
        ResourceChange[] changes = [new ChangeTimerObjectAdd(5), new ChangeTimerSetDuration(), new ChangeEmpty()];
        Assert.Empty(changes.GetResourceRewardChanges());
        Assert.Empty(changes.GetResourceCostChanges(canNavigate: true));
    }

    [Fact]
    public void ARandomRewardCountsByItsOutcomeOnceItIsDrawn()
    {
        var drawn = new ChangeWeightedRandom { ChosenChange = reward };
        var undrawn = new ChangeWeightedRandom { DisplayChange = reward };
        Assert.Equal([reward, undrawn], new ResourceChange[] { drawn, undrawn }.GetResourceRewardChanges());
        Assert.Empty(new ResourceChange[] { drawn, undrawn }.GetResourceCostChanges());
    }

    [Fact]
    public void ASelectionWithoutOutcomeIsLeftOut() =>
        Assert.Equal([reward], new ChangeNavigate(5, [new ChangeApplySelected(), reward]).NavigateToResources());

    [Fact]
    public void RequirementsAreFoundInsideNavigations()
    {
        var level = 1;
        var rarity = 2;
        ResourceUtility.GetLevelRarityRequirements(
            [null, new ChangeNavigate(5, new CheckIntGte("Level", 7)), new ChangeTimerSetDuration()], ref level,
            ref rarity);
        Assert.Equal((7, 2), (level, rarity));
    }

    [Fact]
    public void TourneyTiersAskForThePointsOfTheActiveTourney()
    {
        static ResourceRecipe Tier(string path, int points)
        {
            var requirement = new ChangeNavigate
            {
                Path = [new ResourcePathElement(path)], Then = [new CheckIntGte("Count", points)],
            };
            return new("", [requirement], []);
        }
        ResourceRecipe[] tiers = [Tier("%ActiveTourney%", 30), Tier("%ActiveHero%", 40), new("", null, [])];
        Assert.Equal([30, 0, 0], ResourceUtility.GetTourneyRewardTierPointsRequiredForLeague(tiers));
    }

    [Fact]
    public void ARecipeThatRefusesOwnersTellsWhetherItsCollectableIsOwned()
    {
        Member owner = new TestAccount { new TestResource("Spell", 9) { { "SpellId", 200001 } } };
        var spell = new ChangeObjectAdd("Spell", [new ChangeIntSet("SpellId", 200001)]);
        ResourceChange refusal = new CheckNot(new CheckCollectableOwned(200001));

        var recipe = new ResourceRecipe("", [refusal], [spell]);
        Assert.True(recipe.CheckIsCollectableRewardOwned(owner, 0, out var id));
        Assert.Equal(200001, id);
        Assert.False(recipe.CheckIsCollectableRewardOwned(new TestAccount(), 0, out id));
        Assert.Equal(-1, id);
        Assert.False(new ResourceRecipe("", [], [spell]).CheckIsCollectableRewardOwned(owner, 0, out _));
    }
}
