using Microsoft.Data.Sqlite;

namespace Ostrevan.Server.Social;

/// <summary>Who is friends with whom, and who would like to be.</summary>
public sealed class FriendStore
{
    /// <summary>Of one player to another within so many seconds. Who asks, takes it back and asks again is heard no more then.</summary>
    const int MostNotices = 6, TimeOfMostNotices = 60 * 60;

    readonly GameDatabase database;
    readonly Dictionary<(long From, long To), (long Since, int Count)> notices = [];

    public FriendStore(GameDatabase database)
    {
        this.database = database;
        database.Execute($"""
            create table if not exists friendship (asker_id integer, asked_id integer, is_accepted integer not null,
                is_favorite_of_asker integer not null, is_favorite_of_asked integer not null,
                primary key (asker_id, asked_id)) without rowid
            """);
        database.Execute($"create index if not exists friendship_by_asked on friendship (asked_id)");
        database.Execute($"create table if not exists greeted (member_id integer primary key)");
    }

    /// <summary>Whoever of the two has asked.</summary>
    public Friendship? Find(long memberId, long otherId) => database.Query(
        $"select * from friendship where asker_id = {memberId} and asked_id = {otherId} or asker_id = {otherId} and asked_id = {memberId}",
        Read) is [var friendship, ..] ? friendship : null;

    /// <summary>Friends, and requests of both directions.</summary>
    public List<Friendship> ListOf(long memberId) =>
        database.Query($"select * from friendship where asker_id = {memberId} or asked_id = {memberId}", Read);

    public void Save(Friendship pair) => database.Execute(
        $"""
        insert or replace into friendship
        values ({pair.AskerId}, {pair.AskedId}, {pair.IsAccepted}, {pair.IsFavoriteOfAsker}, {pair.IsFavoriteOfAsked})
        """);

    public void Delete(Friendship pair) =>
        database.Execute($"delete from friendship where asker_id = {pair.AskerId} and asked_id = {pair.AskedId}");

    /// <returns>False for a player whom the game's own people have asked before.</returns>
    public bool TryGreet(long memberId) => database.Execute($"insert or ignore into greeted values ({memberId})") > 0;

    internal bool MayNotify(long from, long to)
    {
        var (now, (since, count)) = (Utc.GetDate(), notices.GetValueOrDefault((from, to)));
        if (Math.Abs(now - since) >= TimeOfMostNotices) (since, count) = (now, 0);
        notices[(from, to)] = (since, count + 1);
        return count < MostNotices;
    }

    static Friendship Read(SqliteDataReader row) =>
        new(row.GetInt64(0), row.GetInt64(1), row.GetBoolean(2), row.GetBoolean(3), row.GetBoolean(4));
}
