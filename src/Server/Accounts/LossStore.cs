namespace Ostrevan.Server.Accounts;

/// <summary>What to tell players who find something not as they have left it. It is kept until they come, and whatever becomes of the
/// request in which it is found out or told.</summary>
sealed class LossStore
{
    /// <summary>In place of an account: somebody may be missing altogether.</summary>
    const int Anybody = 0;

    readonly GameDatabase database;

    public LossStore(GameDatabase database)
    {
        this.database = database;
        database.Execute($"create table if not exists loss (member_id integer primary key, text text not null)");
    }

    /// <param name="text">A key.</param>
    public void Note(long memberId, string text) =>
        database.ExecuteInAnyCase($"insert or ignore into loss values ({memberId}, {text})");

    public void NoteForAll(string text) => database.Execute(
        $"insert or ignore into loss select distinct id, {text} from record where kind = 'account' union select {Anybody}, {text}");

    /// <summary>Whether the disk may have taken an account of which nobody knows any more.</summary>
    public bool MayLackAccounts => database.Query($"select 1 from loss where member_id = {Anybody}", _ => true) is not [];

    /// <summary>Tells it once.</summary>
    public string? Take(long memberId)
    {
        if (database.Query($"select text from loss where member_id = {memberId}", row => row.GetString(0)) is not [var text]) return null;
        database.ExecuteInAnyCase($"delete from loss where member_id = {memberId}");
        return text;
    }
}
