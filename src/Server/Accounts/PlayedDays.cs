namespace Ostrevan.Server.Accounts;

/// <summary>The days on which somebody has played. Whatever is deleted or closed for good waits until the game was played on two days since
/// its end, and is now on a third: so a clock that runs ahead for an evening costs nobody anything.</summary>
public sealed class PlayedDays
{
    const int Day = 24 * 60 * 60, Proof = 2;

    readonly GameDatabase database;

    public PlayedDays(GameDatabase database)
    {
        this.database = database;
        database.Execute($"create table if not exists played_day (day integer primary key)");
    }

    public void Note(long now)
    {
        var today = now / Day;
        // They are still to come: the clock has been ahead, and is set right.
        database.Execute($"delete from played_day where day > {today}");
        database.Execute($"insert or ignore into played_day values ({today})");
    }

    /// <summary>All that ends by then is surely over. Nothing is on the first day: accounts may be older than these notes.</summary>
    public long FindCertain(long now) => Day * database.Query(
        $"select day from played_day where day < {now / Day} order by day desc limit {Proof}", row => row.GetInt64(0)).LastOrDefault();

    /// <summary>As above, by the account's own time.</summary>
    public long FindCertain(Member member) => FindCertain(Utc.GetDate()) + member.GetDateOffset();
}
