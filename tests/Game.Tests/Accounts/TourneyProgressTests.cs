namespace Ostrevan.Game.Tests.Accounts;

public class TourneyProgressTests
{
    static TestResource Result(string list, int id, int opponent, int score, long date = 0) =>
        new($"TourneyBattleResult{list}", id)
        {
            { "MemberId", opponent }, { "TourneyScore", score }, { "Date", date },
        };

    static TourneyProgressResource Tourney(params IEnumerable<TestResource> results)
    {
        var tourney = new TestResource("TourneyProgress", 1);
        foreach (var result in results) tourney.Add(result);
        return new TestAccount { tourney }.Unpack().Tourneys[0];
    }

    static bool AddToTop(TourneyProgressResource tourney, int opponent, int points, out int totalScore)
    {
        List<ResourceChange> changes = [];
        totalScore = -1;
        var isKept = tourney.AddScoreToTopListIfRequired(
            ref changes, points, 0, 0, 0, "Ann", opponent, "", PlatformType.PC, 3, true, -1, 500, ref totalScore);
        Assert.Equal(isKept ? 1 : 0, changes.Count);
        tourney.Member!.Apply(new ChangeNavigate(1, [.. changes]));
        return isKept;
    }

    [Fact]
    public void ATourneyBeginsWithoutOpponents()
    {
        Member member = new TestAccount();
        member.Apply(
            TourneyProgressResource.Create(77, PvPTourneyData.TourneyType.Open, 3, 6, 40, 1_700_000_000),
            TourneyProgressResource.Create(78, PvPTourneyData.TourneyType.Elite, 3, 6, 40, 1_700_000_000));
        var tourney = member.GetTourneyProgress(77)!;
        Assert.Equal((-1, -1, 6, 0), (
            tourney.CollectedRewardTier, tourney.OpponentMemberId, tourney.Energy, tourney.TourneyStats!.TotalPoints));
        Assert.Equal("Open Tourney - [VERSUS_LEAGUE_03] (Id: 77)", tourney.GetMinimalDescription());

        tourney.PossibleOpponentMemberIds![0] = 9;
        Assert.Equal([-1L, -1, -1], member.GetTourneyProgress(78)!.PossibleOpponentMemberIds!);
        Assert.Equal([-1L, -1, -1], TourneyProgressResource.InvalidPossibleOpponentsArray);
    }

    [Theory]
    [InlineData(260, -1, true, 500, 2)]
    [InlineData(260, 0, true, 500, 2)]
    [InlineData(260, 1, false, 500, 2)]
    [InlineData(99, -1, false, 100, 0)]
    [InlineData(600, 2, false, 500, 3)]
    [InlineData(600, 7, false, 500, 3)]
    public void PointsReachRewardTiers(int points, int collectedTier, bool canCollect, int nextPoints, int nextTier)
    {
        int[] tiers = [100, 250, 500];
        var tourney = new TestAccount
        {
            new TestResource("TourneyProgress") { { "TotalPoints", points }, { "CollectedRewardTier", collectedTier } },
        }.Unpack().Tourneys[0];
        var tier = -1;
        Assert.Equal(canCollect, tourney.CanCollectRewards(tiers));
        Assert.Equal((nextPoints, nextTier), (tourney.GetNextRewardTierPoints(tiers, ref tier), tier));
    }

    [Theory]
    [InlineData(19, 20, 1)]
    [InlineData(20, 20, 0)]
    public void TheOldestResultMakesRoom(int kept, int newCount, int overwrittenIndex)
    {
        var tourney = Tourney(Enumerable.Range(0, kept).Select(i =>
            Result("History", 10 + i, 100 + i, 0, date: i is 4 or 6 ? 50 : 90)));
        List<ResourceChange> changes = [];
        tourney.AddScoreToHistory(ref changes, 70, 60, 0, 10, "Ann", 42, "", PlatformType.Android, -3, false, -1, 500);
        tourney.Member!.Apply(new ChangeNavigate(1, [.. changes]));

        var history = tourney.TourneyBattleResultsHistory;
        Assert.Equal(newCount, history.Count);
        var filed = overwrittenIndex == 0 ? history[4] : history[^1];
        Assert.Equal(("42|Ann||4", 70, -3, false, 500), (
            filed.Name, filed.TourneyScore, filed.TrophiesEarned, filed.IsDefense, filed.Date));
    }

    [Theory]
    [InlineData(3, 49, false, 150)]
    [InlineData(3, 50, false, 150)]
    [InlineData(3, 51, true, 151)]
    public void AnOpponentCountsOnce(int opponent, int points, bool isKept, int total)
    {
        var tourney = Tourney(Enumerable.Range(1, 3).Select(i => Result("Top", 10 + i, i, 50)));
        Assert.Equal((isKept, total), (AddToTop(tourney, opponent, points, out var totalScore), totalScore));
        Assert.Equal(total, tourney.TourneyBattleResultsTop.Sum(result => result.TourneyScore));
        Assert.Equal(3, tourney.TourneyBattleResultsTop.Count);
    }

    [Fact]
    public void TheWeakestOfTenResultsMakesRoom()
    {
        var tourney = Tourney(Enumerable.Range(0, 9).Select(i => Result("Top", 10 + i, i, i is 3 or 5 ? 50 : 80)));
        Assert.True(AddToTop(tourney, 20, 60, out var totalScore));
        Assert.Equal(720, totalScore);
        Assert.False(AddToTop(tourney, 21, 50, out totalScore));
        Assert.Equal(720, totalScore);
        Assert.True(AddToTop(tourney, 22, 51, out totalScore));
        Assert.Equal(721, totalScore);
        Assert.Equal((10, 22), (tourney.TourneyBattleResultsTop.Count, tourney.TourneyBattleResultsTop[3].MemberId));
    }

    [Theory]
    [InlineData(1, 3, 1)]
    [InlineData(7, 4, 3)]
    public void AResultIsWrittenToAPlace(int index, int newCount, int place)
    {
        var tourney = Tourney(Enumerable.Range(1, 3).Select(i => Result("Top", 10 + i, i, 50)));
        List<ResourceChange> changes = [];
        tourney.ReplaceScoreToTopList(ref changes, index, 5, 0, 0, 0, "Ann", 42, "", PlatformType.PC, 0, true, -1, 0);
        tourney.Member!.Apply(new ChangeNavigate(1, [.. changes]));
        Assert.Equal(newCount, tourney.TourneyBattleResultsTop.Count);
        Assert.Equal(42, tourney.TourneyBattleResultsTop[place].MemberId);
    }

    [Theory]
    [InlineData(-1)]
    [InlineData(10)]
    public void TheTopListHasTenPlaces(int index)
    {
        List<ResourceChange> changes = [];
        var error = Assert.Throws<ArgumentException>(() => Tourney().ReplaceScoreToTopList(
            ref changes, index, 5, 0, 0, 0, "Ann", 42, "", PlatformType.PC, 0, true, -1, 0));
        Assert.Equal($"Unable to Replace Score in this tournament for index {index}", error.Message);
    }

    [Fact]
    public void AResultBelongsToATourney()
    {
        var result = Result("Top", 2, 3, 4);
        Assert.Equal(
            "Tourney Parent was not found for this Tourney Battle Result",
            Assert.Throws<InvalidOperationException>(() => result.View.OnAdd(null)).Message);
    }
}
