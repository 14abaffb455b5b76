/*
 * Checks changes that pick the record to work on by a key: the period a date falls in, a season, a
 * tourney or a type of tourney. A test builds a member from TestAccount, applies or evaluates the
 * navigation on the member's root resource, and then looks at which record the follow-ons reached
 * and whether one was created. Seasons also depend on a table of season data, which the class sets
 * up for itself and disposes of afterwards. SameDestination is checked last, without any account,
 * by comparing navigations with one another.
 */
using Ostrevan.Game.Tests.Accounts;
using static Ostrevan.Game.Tests.Changes.ChangeHelpers;

namespace Ostrevan.Game.Tests.Changes;

/// <summary>Navigations that find their record by a key.</summary>
[Collection(GameServicesCollection.Name)]
public sealed class KeyedNavigationTests : IDisposable
{
    /// <summary>
    /// In seconds: 7 days of 86400 seconds make 604800. Dates in these tests count in the same
    /// unit.
    /// </summary>
    const long Week = 604800;

    /// <summary>
    /// Seasons 0 and 1 exist, so 2 and -1 serve as unknown ones below. xUnit creates the class anew
    /// for each test case, so each case has its own table, released in Dispose.
    /// </summary>
    readonly OwnTable<SeasonData> seasons = new(
        new SeasonDataManager(), """[{ "Id": 0, "FileBase": "Winter" }, { "Id": 1, "FileBase": "Summer" }]""");

    public void Dispose() => seasons.Dispose();

    /// <summary>
    /// Four additions must end in two records. Date 0 means the current period, so amounts 1 and 4
    /// meet in the first record and 2 and 3 in the second, which gives 5 in both. The third and
    /// fourth dates are the last second of a period, where an error of one would show.
    /// </summary>
    [Theory]
    [InlineData("MemberWeeklyData", "Crests", Week)]
    [InlineData("MemberWeeklyRemoteData", "KingdomRewardFlags", Week)]
    [InlineData("MemberFourWeeklyData", "KingdomBazaarRewardFlags", 4 * Week)]
    [InlineData("BattlePass", "Horns", 4 * Week)]
    public void APeriodHasOneRecord(string type, string field, long length)
    {
        Member member = new TestAccount();
        Add(0, 1);
        var start = Add(Date + length, 2);
        Add(start + length - 1, 3);
        var first = Add(start - 1, 4);

        // The period is closed at its start and open at its end: first + length already belongs to
        // the next one.
        Assert.InRange(Date, first, first + length - 1);
        Assert.Equal(first + length, start);
        // Both records carry the id 7 that was sent, so it is the date and not the id that keeps
        // them apart.
        Assert.Equal(
            [(type, 7L, first, 5), (type, 7L, start, 5)],
            member.RootResource.ResourceFields.Select(
                record => (record.Type, record.ResourceId, record.GetLong(NameHash.Date), record.GetInt(field))));

        // Returns the Date of the change after it was applied, which is the start of the period
        // and not the date passed in.
        long Add(long date, int amount)
        {
            var text = $"{{ChangeNavigate{type},'{date}', [{{ChangeIntAdd,'{field}',{amount}}}](,7)}}";
            return ((ChangeNavigatePeriodData)Read(text).ApplyTo(member.RootResource, member)).Date;
        }
    }

    /// <summary>
    /// Joining creates the season and its pass with the ids sent along. The second navigation has
    /// no ids, finds season 1 and takes over its id 11.
    /// </summary>
    [Fact]
    public void ASeasonIsJoinedWithItsPass()
    {
        Member member = new TestAccount();
        var join = new ChangeNavigateSeasonProgress(1, new ChangeIntAdd("SeasonCurrency", 5))
        {
            ResourceId = 11, BattlePassResourceId = 12,
        };
        join.ApplyTo(member.RootResource, member);
        var again = new ChangeNavigateSeasonProgress(1, new ChangeIntAdd("SeasonCurrency", 6));
        again.ApplyTo(member.RootResource, member);

        var season = Assert.Single(member.Seasons);
        Assert.Equal((11, 12, 11), (season.ResourceId, season.SeasonPass!.ResourceId, again.ResourceId));
        // The currency is 5 + 6 = 11, from both navigations. The energy of 3 and the active state
        // come with joining, and "Summer" comes from the table entry for season 1.
        Assert.Equal(
            (1, true, 3, "Summer", 11, BattlePassType.Free),
            (season.SeasonId, season.Active, season.Energy, season.SeasonFileBase, season.SeasonCurrency,
                season.SeasonPass.BattlePassType));
        Assert.Equal(
            (Date, GameVariables.GetLastDailyReset(Date)),
            (season.GetLong(NameHash.JoinDate), season.GetLong(NameHash.LastResetDate)));
    }

    /// <summary>
    /// Joining needs both the unlocked flag on the account and an entry for the season in the
    /// table.
    /// </summary>
    [Theory]
    [InlineData(false, 1, false)]
    [InlineData(true, 1, true)]
    [InlineData(true, 2, false)]
    [InlineData(true, -1, false)]
    public void ASeasonCanBeJoinedWhenItExistsAndSeasonsAreUnlocked(bool isUnlocked, int seasonId, bool holds)
    {
        Member member = new TestAccount { { "AccountFlags0", isUnlocked ? 1 << (int)AccountFlag.SeasonsUnlocked : 0 } };
        // While there is no record yet, the follow-on check does not count, so the change can hold
        // although no currency of 9 exists.
        var change = new ChangeNavigateSeasonProgress(seasonId, new CheckIntEq("SeasonCurrency", 9));
        Assert.Equal(holds, change.Evaluate(new ChangeContext(member, null, member.RootResource, Date)));
        if (!holds) return;

        change.ApplyTo(member.RootResource, member);
        // Now the season is there and the check is made on it: its currency is not 9, so the same
        // change no longer holds.
        Assert.False(change.Evaluate(new ChangeContext(member, null, member.RootResource, Date)));
    }

    /// <summary>
    /// The lookup fails before anything is added, so the account is left without a half-made
    /// season.
    /// </summary>
    [Fact]
    public void AnUnknownSeasonIsNotJoined()
    {
        Member member = new TestAccount();
        Assert.Throws<KeyNotFoundException>(
            () => new ChangeNavigateSeasonProgress(2, []).ApplyTo(member.RootResource, member));
        Assert.Empty(member.RootResource.ResourceFields);
    }

    /// <summary>
    /// A matching record id wins even if the tourney differs: 11 is chosen although it belongs to
    /// tourney 1. An id of 0 or an unknown one such as 99 falls back to the TourneyId, which leads
    /// to 12.
    /// </summary>
    [Theory]
    [InlineData(0, 12)]
    [InlineData(11, 11)]
    [InlineData(99, 12)]
    public void ATourneyIsFoundByIdOrElseByItsTourney(long resourceId, long found)
    {
        Member member = new TestAccount
        {
            new TestResource("TourneyProgress", 11) { { "TourneyId", 1 } },
            new TestResource("TourneyProgress", 12) { { "TourneyId", 2 } },
        };
        new ChangeNavigateTourneyProgress(2, new ChangeIntSet("Rank", 5)) { ResourceId = resourceId }
            .ApplyTo(member.RootResource, member);
        Assert.Equal(found, Assert.Single(member.Tourneys, tourney => tourney.Rank == 5).ResourceId);
    }

    /// <summary>
    /// Without a member there is nowhere to look, which is no error: the navigation counts as
    /// applied, its follow-on does not.
    /// </summary>
    [Fact]
    public void ATourneyWithoutThePlayerChangesNothing()
    {
        var change = new ChangeNavigateTourneyProgress(2, new ChangeIntSet("Rank", 5)).ApplyTo(Record("Root"));
        Assert.True(change.Applied);
        Assert.False(change.Then![0].Applied);
    }

    /// <summary>
    /// The key in the text is the number of the type, 2 for Elite, and it leads to the record type
    /// TourneyStatsElite. The change then remembers the id 12 it found.
    /// </summary>
    [Fact]
    public void StatisticsAreFoundByTheTypeOfTourney()
    {
        Member member = new TestAccount
        {
            new TestResource("TourneyStatsOpen", 11), new TestResource("TourneyStatsElite", 12),
        };
        var change = (ChangeNavigateTourneyStats)Read(
            "{ChangeNavigateTourneyStats,'2',[{ChangeIntAdd,'TotalPoints',5}]}");
        change.ApplyTo(member.RootResource, member);
        Assert.Equal([0, 5], member.RootResource.ResourceFields.Select(stats => stats.GetInt("TotalPoints")));
        Assert.Equal((PvPTourneyData.TourneyType.Elite, 12), (change.TourneyType, change.ResourceId));
    }

    /// <summary>
    /// An unusable key throws even though no member is passed, unlike a usable key in the test
    /// above.
    /// </summary>
    [Theory]
    [InlineData("{ChangeNavigateSeasonProgress,'-1',[]}", "Invalid SeasonId: -1")]
    [InlineData("{ChangeNavigateTourneyProgress,'-1',[]}", "Invalid Tourney Id: -1")]
    [InlineData("{ChangeNavigateTourneyStats,'Open',[]}", "No statistics of Open tourneys!")]
    public void WithoutADestinationItFails(string text, string message) => Assert.Equal(
        message, Assert.Throws<InvalidOperationException>(() => Read(text).ApplyTo(Record("Root"))).Message);

    /// <summary>
    /// The kind of period counts as well as the key. A member's and a kingdom's weekly data of the
    /// same date are one destination, a pass and a week of the same date are not, and null matches
    /// nothing.
    /// </summary>
    [Fact]
    public void OnlyTheSameKeyLeadsToTheSameRecord()
    {
        INavigateChange pass = new ChangeNavigateBattlePass(5, []);
        INavigateChange week = new ChangeNavigateMemberWeeklyData(5, []);
        INavigateChange season = new ChangeNavigateSeasonProgress(5, []);
        Assert.True(pass.SameDestination(new ChangeNavigateBattlePass(5, [])));
        Assert.True(week.SameDestination(new ChangeNavigateKingdomWeeklyData(5, [])));
        Assert.True(season.SameDestination(new ChangeNavigateSeasonProgress(5, [])));
        Assert.False(pass.SameDestination((ResourceChange)week) || week.SameDestination((ResourceChange)pass));
        Assert.False(season.SameDestination(new ChangeNavigateSeasonProgress(6, [])) || season.SameDestination(null));
    }
}
