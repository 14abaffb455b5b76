namespace Ostrevan.Game.Tests.Content;

/// <summary>There is something to do whenever the game is started.</summary>
public class CalendarTests
{
    const long Year = 31_536_000;

    [Theory]
    [InlineData("2026-12-23")]
    [InlineData("2031-06-15")]
    [InlineData("2036-12-23")]
    public void SomethingRuns(string day)
    {
        var now = DateTimeOffset.Parse(day + "Z").ToUnixTimeSeconds();
        var content = new AuthoredContent();
        Assert.Contains(content.Seasons.Rows, season => season.StartDate <= now && now < season.EndDate);
        Assert.Contains(content.AdventureEvents.Rows, played => played.StartDate <= now && now < played.EndDate);
        Assert.Contains(content.Freebies.Rows, gift => gift.StartDate <= now && now < gift.EndDate);
        Assert.Contains(content.Holidays.Rows, holiday => holiday.StartDate > now && holiday.StartDate < now + Year);
        Assert.Contains(content.ArchiveEvents.Rows, open => open.StartDate > now && open.StartDate < now + Year);
    }
}
