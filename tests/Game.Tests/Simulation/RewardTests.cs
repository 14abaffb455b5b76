namespace Ostrevan.Game.Tests.Simulation;

public class RewardTests
{
    [Fact]
    public void RewardsTravelWithThoseThatAreMissing()
    {
        var blob = Blob.Of(
            new PuzzleGameRewardsLiveEvent(new ChangeSet(1), new ChangeSet(2), null, new ChangeSet(4), null));
        blob.SetOffset(0);

        var rewards = blob.UnpackObject<PuzzleGameRewardsLiveEvent>();

        Assert.Equal(
            (1L, 2L, null, 4L, null),
            (rewards.LiveEventChanges?.Date, rewards.BattleRewards?.Date, rewards.LevelUpRewards?.Date,
                rewards.ChestRewards?.Date, rewards.MerchantVaultRewards?.Date));
    }

    [Fact]
    public void AStoredBattleKeepsTheRewardsOfItsMode()
    {
        PuzzleGameRewards[] ofAllModes =
            [new(), new PuzzleGameRewardsLiveEvent(), new PuzzleGameRewardsKingdomDefense(), new PvPGameRewards()];
        foreach (var rewards in ofAllModes)
        {
            var blob = Blob.Of(rewards);
            blob.SetOffset(0);

            Assert.IsType(rewards.GetType(), blob.UnpackObject<PuzzleGameRewards>());
        }
    }

    [Fact]
    public void TheEncounterKeepsWhatATourneyBrings()
    {
        using var instance = new TestEncounter();
        ChangeSet battle = new(1), levels = new(2);
        List<PuzzleGoalReward> goals = [new(PuzzleGoal.RowMatches, 3, 40)];
        var gameRewards = new PuzzleGameRewards(battle, levels, new ChangeSet(3), new ChangeSet(4));

        instance.RegisterGameRewards(new PvPGameRewards(null, goals, gameRewards));

        Assert.Same(battle.Changes, instance.GameRewards);
        Assert.Same(levels.Changes, instance.LevelUpRewards);
        Assert.Same(goals, instance.PuzzleGoalRewards);
        Assert.Null(instance.ChestRewards ?? instance.MerchantVaultRewards ?? instance.PvPTourneyChanges);
    }

    [Fact]
    public void ColoursFollowEachOther()
    {
        Assert.Equal((GemColor.Power, GemColor.Purple), (GemColor.Blue.Previous(), GemColor.None.Previous()));
        Assert.Equal((GemColor.Blue, GemColor.Blue), (GemColor.Power.Next(), GemColor.None.Next()));
        Assert.Equal((false, true), (GemColor.None.Matches(GemColor.None), GemColor.Red.Matches(GemColor.Red)));
    }

    [Theory]
    [InlineData(ElementType.Ice, ElementType.None, 1, ElementAffinityType.Normal)]
    [InlineData(ElementType.None, ElementType.Ice, 1, ElementAffinityType.Normal)]
    [InlineData(ElementType.Count, ElementType.Ice, 1, ElementAffinityType.Normal)]
    [InlineData(ElementType.Ice, ElementType.Count, 1, ElementAffinityType.Normal)]
    [InlineData(ElementType.Ice, ElementType.Fire, 1.5f, ElementAffinityType.High)]
    [InlineData(ElementType.Fire, ElementType.Ice, 0.5f, ElementAffinityType.Low)]
    public void ElementsMultiplyDamage(
        ElementType element, ElementType other, float multiplier, ElementAffinityType affinity)
    {
        Assert.Equal(multiplier, element.GetAffinityMultiplerToElement(other, out var found));
        Assert.Equal(affinity, found);
    }
}
