namespace Ostrevan.Server.Social;

/// <summary>The kingdoms. All who ask for one get the same, and see at once what others have changed.</summary>
public sealed class KingdomStore : RecordStore<StoredKingdom>
{
    /// <summary>Those below come with the game.</summary>
    internal const long FirstIdOfPlayers = 1_000;

    readonly Dictionary<long, StoredKingdom> loaded = [];
    readonly LossStore losses;

    public KingdomStore(GameDatabase database) : base(database, "kingdom")
    {
        losses = new LossStore(database);
        database.Execute($"create table if not exists kingdom (id integer primary key autoincrement, name text not null)");
        database.Execute($"create index if not exists kingdom_by_name on kingdom (name)");
        database.Execute($"create table if not exists seat (member_id integer primary key, kingdom_id integer not null)");
        database.Execute($"create index if not exists seat_by_kingdom on seat (kingdom_id)");
        database.Execute(
            $"""
            create table if not exists invitation
                (kingdom_id integer, member_id integer, primary key (kingdom_id, member_id)) without rowid
            """);
        database.Execute(
            $"""
            create table if not exists sent_away
                (kingdom_id integer, member_id integer, primary key (kingdom_id, member_id)) without rowid
            """);
        database.Execute($"create table if not exists closed_season (id integer primary key)");
    }

    public IEnumerable<StoredKingdom> All =>
        Database.Query($"select id from kingdom order by id", row => row.GetInt64(0)).Select(Find).OfType<StoredKingdom>();

    /// <summary>For the next kingdom that is founded. No id comes twice, also when a kingdom has gone.</summary>
    public long CreateId() =>
        Database.Query($"select seq + 1 from sqlite_sequence where name = 'kingdom'", row => row.GetInt64(0)) is [var next]
            ? Math.Max(next, FirstIdOfPlayers) : FirstIdOfPlayers;

    public StoredKingdom? Find(long id)
    {
        if (!loaded.TryGetValue(id, out var kingdom) && (kingdom = TryRead(id)) != null) loaded.Add(id, kingdom);
        return kingdom;
    }

    /// <summary>One that nobody can read must not stop those who look at all of them.</summary>
    StoredKingdom? TryRead(long id)
    {
        try
        {
            return Read(id);
        }
        catch (InvalidDataException exception)
        {
            Debug.LogError($"The kingdom {id} is lost: {exception.Message}");
            TellMembers(id, "[KINGDOM_DAMAGED]");
            PutAside(id);
            Database.ExecuteInAnyCase($"delete from seat where kingdom_id = {id}");
            Database.ExecuteInAnyCase($"delete from kingdom where id = {id}");
            return null;
        }
    }

    /// <summary>However it is written.</summary>
    public StoredKingdom? FindByName(string name) => FindFirst($"select id from kingdom where name = {KeyOf(name)}");

    /// <summary>Where somebody has a seat.</summary>
    public StoredKingdom? FindOf(long memberId)
    {
        var found = Unwritten.FirstOrDefault(IsTheirs) ?? FindFirst($"select kingdom_id from seat where member_id = {memberId}");
        return found != null && IsTheirs(found) ? found : null;

        bool IsTheirs(StoredKingdom stored) => stored.Seats.Exists(seat => seat.MemberId == memberId);
    }

    void TellMembers(long id, string loss)
    {
        foreach (var member in Database.Query($"select member_id from seat where kingdom_id = {id}", row => row.GetInt64(0)))
            if (!MadeUpPeople.Include(member)) losses.Note(member, loss);
    }

    protected override void OnStepLost(long id) => TellMembers(id, "[KINGDOM_STEP_LOST]");

    /// <returns>False for a season that has been closed before.</returns>
    public bool TryCloseSeason(int season) => Database.Execute($"insert or ignore into closed_season values ({season})") > 0;

    /// <summary>Those who may still have a letter from the kingdom.</summary>
    public List<long> FindInvited(long kingdomId) =>
        Database.Query($"select member_id from invitation where kingdom_id = {kingdomId}", row => row.GetInt64(0));

    public void AddInvited(long kingdomId, long memberId) =>
        Database.Execute($"insert or replace into invitation values ({kingdomId}, {memberId})");

    public void AddSentAway(long kingdomId, long memberId) =>
        Database.Execute($"insert or replace into sent_away values ({kingdomId}, {memberId})");

    /// <summary>Whoever has come back, asked or into a kingdom without players, comes and goes like anybody else.</summary>
    public void ForgetSentAway(long kingdomId, long memberId) =>
        Database.Execute($"delete from sent_away where kingdom_id = {kingdomId} and member_id = {memberId}");

    /// <summary>Whoever was sent away comes back only when they are asked, as long as a player is there who could ask.</summary>
    public bool IsSentAway(StoredKingdom stored, long memberId) => stored.Seats.Exists(seat => !MadeUpPeople.Include(seat.MemberId))
        && Database.Query($"select 1 from sent_away where kingdom_id = {stored.Id} and member_id = {memberId}", _ => true) is [_];

    /// <summary>Makes the changes and keeps the kingdom.</summary>
    /// <param name="date">Whose week and season it counts for, if not today's.</param>
    /// <exception cref="RefusedException">The kingdom cannot pay for it, and is as it was.</exception>
    public ChangeSet Change(
        StoredKingdom stored, IEnumerable<ResourceChange> changes, RNGoddess random, long? date = null) => Database.Store(() =>
    {
        var kingdom = stored.Kingdom;
        var set = new ChangeSet(date ?? Utc.GetDate()) { Changes = [.. changes] };
        var context = new ChangeContext(null, kingdom, kingdom.KingdomResource, set.Date);
        if (!set.Changes.TrueForAll(change => change.Evaluate(context))) throw new RefusedException("[CANNOT_AFFORD]");
        Save(stored);
        kingdom.ApplyChangeSet(set, random, stored.GetIds());
        return set;
    });

    public override void Delete(long id) => Database.Store(() =>
    {
        base.Delete(id);
        loaded.Remove(id);
        Database.Execute($"delete from kingdom where id = {id}");
        Database.Execute($"delete from seat where kingdom_id = {id}");
        Database.Execute($"delete from invitation where kingdom_id = {id}");
        Database.Execute($"delete from sent_away where kingdom_id = {id}");
    });

    protected override long IdOf(StoredKingdom record) => record.Id;
    protected override Blob Pack(StoredKingdom record) => record.Pack();
    protected override StoredKingdom Unpack(long id, Blob packed) => StoredKingdom.Unpack(id, packed);

    protected override void Describe(StoredKingdom record)
    {
        Database.Execute(
            $"insert into kingdom values ({record.Id}, {KeyOf(record.Kingdom.Name)}) on conflict (id) do update set name = excluded.name");
        Database.Execute($"delete from seat where kingdom_id = {record.Id}");
        foreach (var seat in record.Seats) Database.Execute($"insert or replace into seat values ({seat.MemberId}, {record.Id})");
        loaded[record.Id] = record;
    }

    protected override void OnTakenBack(StoredKingdom record) => loaded.Remove(record.Id);

    StoredKingdom? FindFirst(FormattableString sql) => Database.Query(sql, row => row.GetInt64(0)) is [var id, ..] ? Find(id) : null;

    static string KeyOf(string name) => name.Trim().ToUpperInvariant();
}
