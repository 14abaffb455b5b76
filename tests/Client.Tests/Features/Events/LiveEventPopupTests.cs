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
}
