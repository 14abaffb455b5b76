/*
 * Checks a leaderboard row and the lookup of prizes by rank. The row is made from its template
 * after the screens are registered with the engine of the bench, and the tests count the reward
 * displays that are switched on. Place is a minimal entry in which just the rank varies.
 */
using Ostrevan.Client.Tests.Assets;
using Tabletop;

namespace Ostrevan.Client.Tests.Widgets;

public sealed class LeaderboardTests : IDisposable
{
    readonly AssetBench bench = new();
    readonly LeaderboardListEntry row;

    public LeaderboardTests()
    {
        Screens.Register(bench.Engine);
        row = LeaderboardListEntry.Template.Instantiate();
    }

    public void Dispose() => bench.Dispose();

    [Fact]
    public void RewardsThatHaveNoRoomTakeTurns()
    {
        // Seven rewards share three displays, so the pages hold 3, 3 and 1 and then begin again.
        // 36 frames are enough for one turn.
        row.SetData(new Place(0), [.. Enumerable.Range(1, 7).Select(amount => new ChangeIntAdd("Gem", amount))], parentMenu: null);
        Assert.Equal(3, Shown());
        bench.Frames(36);
        Assert.Equal(3, Shown());
        bench.Frames(36);
        Assert.Equal(1, Shown());
        bench.Frames(36);
        Assert.Equal(3, Shown());

        row.SetData(new Place(-1), [], parentMenu: null);
        Assert.Equal((false, "[LEADERBOARD_ENTRY_POSITION_UNRANKED]"),
            (row.RewardsCanvasController!.Object.ActiveSelf, row.PositionLabel.Text));
        // An empty list must also stop the turns, or old rewards would come back later.
        bench.Frames(36);
        Assert.Equal(0, Shown());
    }

    [Fact]
    public void EachRankIsShownWithItsPrizeAndTheRestWithNone()
    {
        ResourceRecipe[] prizes =
            [Prize(100, new CheckIntEq("Rank", 0)), Prize(50, new CheckIntGte("Rank", 1), new CheckIntLte("Rank", 2))];
        // Passed by reference from one rank to the next, with the ranks asked in rising order.
        // Rank 3 has no prize, which counts as 0.
        var search = 0;
        Assert.Equal([100, 50, 50, 0], Enumerable.Range(0, 4).Select(rank =>
            LeaderboardMenu.GetLeaderboardRewardsForRank(prizes, rank, ref search)?.Sum(prize => prize.GetAmount()) ?? 0));

        static ResourceRecipe Prize(int gems, params ResourceChange[] ranks) =>
            new("", [new ChangeNavigate(1, ranks)], [new ChangeIntAdd("Gem", gems)]);
    }

    int Shown() => row.RewardsDisplay.Count(reward => reward.Object.ActiveSelf);

    sealed record Place(int Rank) : ILeaderboardEntry
    {
        public int Value => 5;
        public string EntryName => "Pim";
        public bool IsMember => false;
        public long OwnerId => 1;
    }
}
