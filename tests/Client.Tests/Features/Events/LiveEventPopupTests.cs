using Ostrevan.Server.Battles;
using Ostrevan.Server.Events;
using Tabletop;

namespace Ostrevan.Client.Tests.Features.Events;

public sealed class LiveEventPopupTests(ServerContentFixture fixture)
{
    [Theory]
    [InlineData(1, 1, false)]
    [InlineData(0, 1, true)]
    public void TheRewardsTellWhetherOneWaits(int collected, int earned, bool isWaiting)
    {
        using var bench = new ListBench(fixture, AssetAddressConstants.Menu_LiveEvent_Rewards, member =>
        [
            new ChangeNavigate(member.LiveEvents[0].ResourceId, new ChangeIntSet("CollectedRewardTier", collected),
                new ChangeIntSet("UncollectedRewardTier", earned)),
        ]);
        var liveEvent = new LiveEventData { EventId = bench.Menu.NetMember!.LiveEvents[0].LiveEventId, RewardsPerTier = [new()
        {
            Scores = [100, 200], ChestTiers = [0, 1],
        }] };
        bench.Open(new LiveEventRewardPopupMenu.InitData(liveEvent, difficulty: 0));
        Assert.Equal(isWaiting, ((LiveEventRewardPopupMenu)bench.Menu).RewardsToCollectGroup.ActiveSelf);
    }

    /// <summary>They are opened one after the other, on the event's own page.</summary>
    [Fact]
    public void OfSeveralChestsThatWaitTheListNamesTheFirst()
    {
        using var bench = new ListBench(
            fixture, AssetAddressConstants.Menu_Events, member => member.LiveEvents.Select(progress => new ChangeNavigate(
                progress.ResourceId, new ChangeIntSet("Score", 5_000), new ChangeIntSet("CollectedRewardTier", -1),
                new ChangeIntSet("UncollectedRewardTier", 1))));
        bench.Frames(30);
        Assert.Contains(bench.Menu.Object.GetComponentsInChildren<Label>(), label => label.Text == "[CHEST_N]".Localize("I"));
    }

    /// <summary>Nobody chooses it.</summary>
    [Theory]
    [InlineData(0, "1 to 9")]
    [InlineData(7, "40 to 44")]
    [InlineData(9, "50")]
    public void WhoLooksAtAnotherTierReadsWhoseItIs(int tier, string levels)
    {
        using var bench = new ListBench(fixture, AssetAddressConstants.Menu_LiveEvent_Rewards, _ => []);
        bench.Open(new LiveEventRewardPopupMenu.InitData(new LiveEventSchedule(fixture.Content).Find(1)!, difficulty: 3));
        var menu = (LiveEventRewardPopupMenu)bench.Menu;
        Assert.Equal("[CURRENT_DIFFICULTY]".Localize(), menu.CurrentDifficultyLabel.Text);
        menu.SetDifficulty(tier);
        Assert.Equal("[NOT_CURRENT_DIFFICULTY]".Localize(levels), menu.CurrentDifficultyLabel.Text);
        Assert.Contains(levels, menu.CurrentDifficultyLabel.Text);
    }

    /// <summary>One of them is sure to come.</summary>
    [Theory]
    [InlineData(0, 72)]
    [InlineData(9, 5.1)]
    public void TheChancesOfMarksAddUpToAHundredInEachTier(int tier, double first)
    {
        using var bench = new ListBench(fixture, AssetAddressConstants.Menu_LiveEvent_Rewards, _ => []);
        bench.Open(new LiveEventRewardPopupMenu.InitData(new LiveEventSchedule(fixture.Content).Find(1)!, tier));
        var chances = ((LiveEventRewardPopupMenu)bench.Menu).LootMarkResourceList.SubResources.Select(mark => mark.Chance).ToArray();
        Assert.Equal(100, chances.Sum(), 0.01);
        Assert.Equal(first, chances[0], 0.01);
    }

    /// <summary>The same score would be enough for more there.</summary>
    [Fact]
    public void ChestsOfOtherTiersDontWaitForThePlayer()
    {
        using var bench = new ListBench(fixture, AssetAddressConstants.Menu_LiveEvent_Rewards, member =>
        [
            new ChangeNavigate(
                member.LiveEvents[0].ResourceId, new ChangeIntSet("Score", 5_000), new ChangeIntSet("CollectedRewardTier", 0)),
        ]);
        var liveEvent = new LiveEventSchedule(fixture.Content).Find(bench.Menu.NetMember!.LiveEvents[0].LiveEventId)!;
        bench.Open(new LiveEventRewardPopupMenu.InitData(liveEvent, difficulty: 3));
        Assert.Equal((1, 2), Count());
        ((LiveEventRewardPopupMenu)bench.Menu).SetDifficulty(0);
        Assert.Equal((1, 0), Count());

        (int Collected, int Waiting) Count()
        {
            bench.Frames(5);
            var signs = bench.Menu.Object.GetComponentsInChildren<TWImage>();
            return (signs.Count(sign => sign.IsSetAddress("SA_CommonComponents[check]")),
                signs.Count(sign => sign.IsSetAddress("SA_MenuIcons[gift]")));
        }
    }

    [Theory]
    [InlineData(0)]
    [InlineData(5)]
    public void CoinsAreToldAsThoseWhoWaitCarryThem(int tier)
    {
        using var bench = new ListBench(fixture, AssetAddressConstants.Menu_LiveEvent_Rewards, _ => []);
        var liveEvent = new LiveEventSchedule(fixture.Content).Find(1)!;
        bench.Open(new LiveEventRewardPopupMenu.InitData(liveEvent, tier));
        var battle = DataManager<BattleData>.Get(liveEvent.BattleId)!;
        using var host = new BattleHost(
            battle, battle.GetGearScoreForLiveEvent(liveEvent, tier, battlesWon: 0), fixture.Content, seed: 1, liveEvent);
        var purses = host.Instance.PuzzleCharacters
            .Select(enemy => GameVariables.Inst.LiveEvent.GetPurse(enemy.CharacterProgress!.Level)).ToArray();
        Assert.Equal("[N-N_GOLD]".Localize(purses.Min(purse => purse.Min), purses.Max(purse => purse.Max)),
            ((LiveEventRewardPopupMenu)bench.Menu).BattleGoldLabel.Text);
    }
}
