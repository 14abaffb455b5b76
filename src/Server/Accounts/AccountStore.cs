using System.Security.Cryptography;
using System.Text;

namespace Ostrevan.Server.Accounts;

/// <summary>The accounts, and the tokens that open them.</summary>
public sealed class AccountStore : RecordStore<Member>
{
    readonly ServerContent content;
    readonly Dictionary<long, (ResourceIds Ids, long LastBattle)> known = [];
    readonly LossStore losses;

    public AccountStore(GameDatabase database, ServerContent content) : base(database, "account")
    {
        (this.content, losses) = (content, new LossStore(database));
        database.Execute(
            $"create table if not exists account (id integer primary key, name_code text not null, deletion_date integer not null)");
        database.Execute($"create index if not exists account_by_name_code on account (name_code) where name_code <> ''");
        database.Execute($"create table if not exists login (token_hash blob primary key, account_id integer not null) without rowid");
        // An index has all of this table once more, should the disk spoil it.
        database.Execute($"create index if not exists login_by_account on login (account_id)");
        if (database.HasLost) losses.NoteForAll("[ACCOUNT_FROM_COPY]");
    }

    /// <summary>New accounts have a hero already, in place of the prologue. For those who try out something else.</summary>
    public bool GivesHero { get; set; }

    /// <summary>A request that has failed had changed this account: it has to be loaded again.</summary>
    public event Action<long>? TakenBack;

    /// <summary>A new account as the recipes make it, and the token that opens it.</summary>
    public (Member Member, string Token) Create() => Database.Store(() =>
    {
        long id;
        do id = RandomNumberGenerator.GetInt32(Member.FirstPlayerId, int.MaxValue);
        while (Exists(id));
        var member = AccountRecipes.CreateMember(
            id, content.Read("Server/NewAccount.recipes"), GivesHero ? content.Read("Server/FirstHero.recipes") : "");
        Save(member);
        return (member, AddToken(id));
    });

    /// <summary>One more token that opens the account.</summary>
    public string AddToken(long memberId)
    {
        var token = Convert.ToHexString(RandomNumberGenerator.GetBytes(24));
        AddToken(memberId, Hash(token));
        return token;
    }

    internal void AddToken(long memberId, byte[] hash) => Database.Execute($"insert or replace into login values ({hash}, {memberId})");

    /// <summary>None when there is no such account, or the token is not its own.</summary>
    /// <exception cref="InvalidDataException">The account is damaged, and so is the version before.</exception>
    /// <exception cref="LossException">Once, when the account is not as its player has left it.</exception>
    public Member? Open(long memberId, string token)
    {
        if (Database.Query($"select 1 from login where token_hash = {Hash(token)} and account_id = {memberId}", _ => true) is [])
            return null;
        var member = Find(memberId);
        return losses.Take(memberId) is { } loss ? throw new LossException(loss) : member;
    }

    /// <summary>Whether the disk may have taken an account that nobody knows.</summary>
    public bool MayHaveLost(long id) => losses.MayLackAccounts && !IsDeletionNoted(id);

    /// <summary>On its player's wish.</summary>
    public bool WasDeleted(long id) => IsDeletionNoted(id) && !Exists(id);

    /// <summary>The note outlives the account.</summary>
    bool IsDeletionNoted(long id) =>
        Database.Query($"select 1 from account where id = {id} and deletion_date > 0", _ => true) is not [];

    /// <exception cref="InvalidDataException">There is none, or it is damaged, and so is the version before.</exception>
    public Member Load(long memberId) => Find(memberId) ?? throw new InvalidDataException($"there is no account {memberId}");

    /// <summary>None when nobody has that id.</summary>
    /// <exception cref="InvalidDataException">The account is damaged, and so is the version before.</exception>
    public Member? Find(long memberId) => Read(memberId);

    /// <summary>By the code that players tell each other.</summary>
    public long? FindByNameCode(string code) =>
        code != "" && Database.Query($"select id from account where name_code = {code}", row =>
            row.GetInt64(0)) is [var id, ..] ? id : null;

    /// <summary>Whom a player means who has written a code.</summary>
    /// <exception cref="RefusedException">Nobody has it.</exception>
    public long ReadNameCode(string written) =>
        FindByNameCode(written.Trim().ToUpperInvariant()) ?? throw new RefusedException("[ERROR_CODE_UNKNOWN]");

    /// <summary>Whose account a token opens, also when nobody can read it now; none when it opens nothing.</summary>
    public string? FindNameCode(long memberId, string token) => Database.Query(
        $"select name_code from account join login on account_id = id where token_hash = {Hash(token)} and id = {memberId}",
        row => row.GetString(0)).FirstOrDefault();

    /// <summary>Those whose players have asked for it, and have let the time pass in which they could change their minds.</summary>
    public List<long> FindDueForDeletion(long now) => Database.Query($"""
        select id from account
        where deletion_date > 0 and deletion_date <= {now} and id in (select id from record where kind = 'account')
        """, row => row.GetInt64(0));

    /// <summary>Gives ids to what the account gets. The next save keeps where they stand.</summary>
    public IResourceIds IdsOf(Member member)
    {
        var ids = KnownOf(member.MemberId).Ids;
        ids.Include(member.RootResource);
        return ids;
    }

    /// <summary>Makes the changes and keeps the account.</summary>
    /// <param name="date">Now, unless the client makes them together with earlier ones.</param>
    /// <returns>What the client has to do to get the same.</returns>
    /// <exception cref="RefusedException">The account does not allow it, and is as it was.</exception>
    public ChangeSet Change(Member member, IEnumerable<ResourceChange> changes, RNGoddess random, long? date = null) =>
        Database.Store(() =>
        {
            var set = new ChangeSet(date ?? member.GetDate()) { Changes = [.. changes.ToArray().FitTo(member).AddHonorBonus(member)] };
            if (set.Changes.Count == 0) return set;
            if (!member.EvaluateChangeSet(set)) throw new RefusedException("[CANNOT_AFFORD]");
            // Noted before it is changed: what is half done when something fails has to be taken back too.
            Save(member);
            member.ApplyChangeSet(set, random, IdsOf(member), capResource: false);
            // The client books the week itself, but can't know which number a new record has got.
            set.Changes.InsertRange(0, [.. ChangeIntAdd.FindNewWeeklyRecords(set.Changes)]);
            return set;
        });

    /// <summary>The one for which the player was rewarded last.</summary>
    public long GetLastBattle(Member member) => KnownOf(member.MemberId).LastBattle;

    /// <summary>The next save keeps it together with the rewards.</summary>
    public void SetLastBattle(Member member, long battleId) =>
        known[member.MemberId] = KnownOf(member.MemberId) with { LastBattle = battleId };

    public override void Delete(long id) => Database.Store(() =>
    {
        base.Delete(id);
        // The date stays: an older copy that brings the account back loses it again.
        Database.Execute($"update account set name_code = '' where id = {id}");
        Database.Execute($"delete from login where account_id = {id}");
        losses.Take(id);
    });

    protected override long IdOf(Member record) => record.MemberId;

    protected override Blob Pack(Member record)
    {
        IdsOf(record);
        var (ids, lastBattle) = known[record.MemberId];
        return new StoredAccount(record, ids.Last, lastBattle).Pack();
    }

    protected override Member Unpack(long id, Blob packed)
    {
        var account = StoredAccount.Unpack(id, packed);
        known[id] = (new ResourceIds(account.LastId), account.LastBattle);
        return account.Member;
    }

    protected override void Describe(Member record) => Database.Execute($"""
        insert into account values ({record.MemberId}, {record.NameCode}, {record.AccountDeletionDate})
        on conflict (id) do update set name_code = excluded.name_code, deletion_date = excluded.deletion_date
        """);

    protected override void OnStepLost(long id) => losses.Note(id, "[ACCOUNT_STEP_LOST]");

    protected override void OnTakenBack(Member record) => TakenBack?.Invoke(record.MemberId);

    (ResourceIds Ids, long LastBattle) KnownOf(long memberId)
    {
        if (!known.TryGetValue(memberId, out var account)) known.Add(memberId, account = (new ResourceIds(0), LastBattle: 0));
        return account;
    }

    static byte[] Hash(string token) => SHA256.HashData(Encoding.UTF8.GetBytes(token));
}
