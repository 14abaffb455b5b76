namespace Ostrevan.Server.Accounts;

/// <summary>The days on which somebody has played. By them the server knows which dates have surely passed: whatever is deleted or closed
/// for good goes by those, so that a clock that runs far ahead for an evening costs nobody anything.</summary>
public sealed class PlayedDays
{
    const int Day = 24 * 60 * 60;

    /// <summary>Nobody doubts the clock when the game has rested for fewer days.</summary>
    const int LongestRest = 14;

    /// <summary>After a longer rest it is believed when it has gone on as a clock does for so many days of play.</summary>
    const int Proof = 2;

    readonly GameDatabase database;

    public PlayedDays(GameDatabase database)
    {
        this.database = database;
        database.Execute($"create table if not exists played_day (day integer primary key)");
    }

    public void Note(long now) => database.Execute($"insert or ignore into played_day values ({now / Day})");

    /// <summary>Whether the clock cannot have run ahead for an evening.</summary>
    public bool IsCertain(long now) => FindCertain(now) == now;

    /// <summary>The last time that has surely been: now, or the last day before a leap.</summary>
    public long FindCertain(long now)
    {
        var today = now / Day;
        long[] days = [today, .. database.Query(
            $"select day from played_day where day < {today} order by day desc limit {Proof}", row => row.GetInt64(0))];
        for (var i = days.Length - 1; i > 0; i--)
            if (days[i - 1] - days[i] > LongestRest) return days[i] * Day;
        return now;
    }
}
