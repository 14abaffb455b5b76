using System.Globalization;
using Ostrevan.Adventure;
using Ostrevan.Server.Samples;

namespace Ostrevan.Client.Tests.Features.Events;

/// <summary>When something ends, and whether there is still time for it.</summary>
public sealed class ChancesTests(ServerContentFixture fixture)
{
    const int Day = 86400;

    /// <summary>Between a Sunday and the Monday, and between two years, lies the zone that one lives in.</summary>
    [Theory]
    [InlineData("2027-01-03 22:30", 0, "22:30")]
    [InlineData("2027-01-03 22:30", 2, "Mon 00:30")]
    [InlineData("2027-01-03 22:30", -9, "13:30")]
    [InlineData("2027-01-09 21:00", 2, "Sat 23:00")]
    [InlineData("2027-01-09 23:00", 2, "Jan\u00a010")]
    [InlineData("2027-02-22 00:00", -1, "Feb\u00a021")]
    public void AnEndIsToldOnThePlayersOwnClock(string end, int hoursAhead, string told)
    {
        var culture = CultureInfo.CurrentCulture;
        CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
        try
        {
            var place = TimeZoneInfo.CreateCustomTimeZone("Home", TimeSpan.FromHours(hoursAhead), "Home", "Home");
            Assert.Equal(told, LocalizationUtility.GetMoment(Read(end), Read("2027-01-03 12:00"), place));
        }
        finally
        {
            CultureInfo.CurrentCulture = culture;
        }

        static long Read(string date) => Utc.GetDate(DateTime.Parse(date, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal));
    }

    /// <summary>What ends with a day does not see the next one.</summary>
    [Theory]
    [InlineData(-1, 0)]
    [InlineData(0, 0)]
    [InlineData(1, 1)]
    [InlineData(Day, 1)]
    [InlineData(Day + 1, 2)]
    [InlineData(7 * Day, 7)]
    public void OnlyDaysThatBeginBeforeTheEndCount(int secondsAfterReset, int days)
    {
        var now = SeasonDataManager.Get(1)!.StartDate + 12345;
        Assert.Equal(days, Chances.CountNewDays(now, GameVariables.GetNextDailyReset(now) + secondsAfterReset));
    }

    /// <summary>On the last day but one there is what is left of today, and one day more. A season's battles wait for no day. After its
    /// end a page that is still open promises no more of them.</summary>
    [Theory]
    [InlineData(TaskData.TYPE_COMPLETE_CHALLENGES, 0, false)]
    [InlineData(TaskData.TYPE_COMPLETE_CHALLENGES, 1, true)]
    [InlineData(TaskData.TYPE_WIN_BATTLE, 200, false)]
    [InlineData(TaskData.TYPE_COMPLETE_CHALLENGES, 1, false, -3600)]
    public void AGoalThatIsOutOfReachSaysSo(string type, int missing, bool isTooLate, int timeLeft = Day + 3600)
    {
        const int Done = 11;
        var member = SampleAccounts.CreateMember(fixture.Content);
        var season = SeasonDataManager.GetActiveSeason(member.GetDate())!;
        member.ApplyChangeSet(ChangeSet.Of(0, new ChangeIntSet("DateOffset", (int)(season.EndDate - timeLeft - Utc.GetDate()))));
        var left = member.DailyBattles.Count(challenge => challenge.State == DailyBattleState.Available) + member.DailyBattles.Count;
        var task = new TaskData
        {
            Id = "Season_AshenCourt_Battles_2", Type = type, Amount = Done + left + missing,
            Conditions = new() { [TaskData.CONDITION_SEASON_DAILY_BATTLE] = new TaskData.ConditionPair { Int = 1 } },
        };
        var goal = TaskResource.CreateComingTaskResource(task, season.GoalGroupContext, Done);
        Assert.Equal(isTooLate, Chances.Describe(task, goal, member, season.EndDate) != task.Description());
    }

    /// <summary>By the shorter of two ways, and with what the last battle takes.</summary>
    [Fact]
    public void TheWayToTheEndOfAnAdventureIsMeasured()
    {
        var map = AdventureDataManager.Deserialize(fixture.Content.Read("Adventure/adv_1.json"), 1);
        var run = SampleAccounts.CreateMember(fixture.Content).AdventureEvents[0];
        Assert.Equal((6, 6), (run.CurrentNodeId, WayAhead.CountEnergy(map, run)));
    }
}
