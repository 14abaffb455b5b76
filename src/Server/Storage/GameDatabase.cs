using Microsoft.Data.Sqlite;
using SQLitePCL;

namespace Ostrevan.Server.Storage;

/// <summary>All that the server keeps, in one file. What a request changes is stored as a whole, or not at all. Used by one
/// thread.</summary>
public sealed class GameDatabase : IDisposable
{
    readonly DatabaseFile file;
    readonly DatabaseCopy copy;
    readonly SqliteConnection connection;
    readonly SqlCommands commands;
    readonly List<IStore> stores = [];
    readonly List<Action> news = [];
    readonly List<FormattableString> lasting = [];
    IDisposable claim;
    Transcript transcript = new();
    bool isStoring, hasBegun;
    (int Rows, long Tables) lastState;

    GameDatabase(string folder, IDisposable claim, DatabaseFile file)
    {
        Folder = folder;
        (this.claim, this.file) = (claim, file);
        (connection, copy, HasLost) = Run(file.Open);
        commands = new SqlCommands(connection);
        Run($"pragma journal_mode = wal");
        // The copy is on the disk before. A power cut takes from the database what the copy still has.
        Run($"pragma synchronous = normal");
    }

    /// <returns>None when the folder belongs to another server.</returns>
    /// <exception cref="DiskException">The folder cannot be written.</exception>
    public static GameDatabase? TryOpen(string folder)
    {
        if (FolderClaim.TryTake(folder) is not { } claim) return null;
        try
        {
            var file = new DatabaseFile(Path.Combine(folder, "game.db"));
            if (!file.IsInUse()) return new GameDatabase(folder, claim, file);
        }
        catch
        {
            claim.Dispose();
            throw;
        }
        claim.Dispose();
        return null;
    }

    public string Folder { get; }

    /// <summary>The copy was damaged, and the database was too, or cannot tell: something may be missing.</summary>
    public bool HasLost { get; }

    /// <summary>Why it has to be opened again, which brings back what the copy has: the key of a text. None while all is well.</summary>
    public string? Fault { get; private set; }

    /// <summary>All that the change stores is stored as a whole when it is over; after an exception nothing of it. One inside of
    /// another belongs to that.</summary>
    /// <exception cref="DiskException">The disk does not take it, and has what it had before.</exception>
    public T Store<T>(Func<T> change)
    {
        if (isStoring) return change();
        var isStored = false;
        isStoring = true;
        try
        {
            var result = change();
            foreach (var store in stores) store.Write();
            if (hasBegun) Commit();
            isStored = true;
            return result;
        }
        finally
        {
            End(isStored);
        }
    }

    /// <inheritdoc cref="Store{T}"/>
    public void Store(Action change) => Store(() =>
    {
        change();
        return true;
    });

    /// <summary>The copy gets it first: what only the copy has is there after the next start.</summary>
    void Commit()
    {
        // To make sure of a table that is there already changes nothing.
        if (State != lastState)
        {
            Execute(Transcript.Last);
            Run(() => copy.Add(transcript));
        }
        try
        {
            Run($"commit");
        }
        catch
        {
            Run(copy.TakeBack);
            throw;
        }
        lastState = State;
        copy.Confirm();
    }

    (int Rows, long Tables) State => (raw.sqlite3_total_changes(connection.Handle), Run(() => (long)commands.Prepare(
        $"select schema_version << 32 | user_version from pragma_schema_version, pragma_user_version").ExecuteScalar()!));

    void End(bool isStored)
    {
        var told = isStored ? news.ToArray() : [];
        var repeated = isStored ? [] : lasting.ToArray();
        news.Clear();
        lasting.Clear();
        if (!isStored && hasBegun) TakeBack();
        transcript = new Transcript();
        isStoring = hasBegun = false;
        foreach (var store in stores) store.End(isStored);
        foreach (var tell in told) Tell(tell);
        foreach (var sql in repeated) TryExecute(sql);
    }

    /// <summary>What is stored stays so, whoever cannot be told.</summary>
    static void Tell(Action news)
    {
        try
        {
            news();
        }
        catch (InvalidOperationException exception)
        {
            Debug.LogException(exception);
        }
    }

    void TakeBack()
    {
        try
        {
            // After some faults SQLite has done it by itself.
            if (raw.sqlite3_get_autocommit(connection.Handle) == 0) Run($"rollback");
        }
        catch (DiskException exception)
        {
            Debug.LogException(exception);
            Fault = exception.Message;
        }
    }

    /// <summary>Waits until the disk has what is being stored, and is forgotten if it never does.</summary>
    public void Then(Action tell)
    {
        if (isStoring) news.Add(tell);
        else tell();
    }

    /// <summary>The values in the text become parameters.</summary>
    public int Execute(FormattableString sql)
    {
        if (!isStoring) return Store(() => Execute(sql));
        if (!hasBegun)
        {
            StayInPlace();
            Run($"begin immediate");
            hasBegun = true;
        }
        var count = Run(sql);
        transcript.Add(sql);
        return count;
    }

    /// <summary>As above, and it holds even when the rest of what is being stored is taken back.</summary>
    public void ExecuteInAnyCase(FormattableString sql)
    {
        Execute(sql);
        if (isStoring) lasting.Add(sql);
    }

    /// <summary>Nobody waits for it any more.</summary>
    void TryExecute(FormattableString sql)
    {
        try
        {
            Execute(sql);
        }
        catch (DiskException exception)
        {
            Debug.LogException(exception);
        }
    }

    /// <summary>Where files can be deleted while they are open, all that is written to them goes with them. But as long as they are open
    /// they can be written anew.</summary>
    /// <exception cref="DiskException">They were gone. They are there again, and have to be opened anew.</exception>
    public void StayInPlace()
    {
        if (Fault != null || Run(() => copy.IsInPlace && file.IsInPlace)) return;
        if (copy.IsReplaced) throw new DiskException(Fault = "[FOLDER_REPLACED]");
        Run(PutBack);
        throw new DiskException(Fault = "[FOLDER_GONE]");
    }

    void PutBack()
    {
        if (FolderClaim.TryTake(Folder) is { } again)
        {
            claim.Dispose();
            claim = again;
        }
        copy.PutBack();
        if (!file.IsInPlace) file.PutBack(commands);
    }

    /// <inheritdoc cref="Execute"/>
    public List<T> Query<T>(FormattableString sql, Func<SqliteDataReader, T> read) => Run(() => commands.Query(sql, read));

    /// <summary>Asks the copy, which takes its time, and knows nothing of what is being stored.</summary>
    public List<T> QueryCopy<T>(FormattableString sql, Func<SqliteDataReader, T> read) => Run(() => copy.Query(sql, read));

    /// <summary>To be called when all tables are there: a server that is killed leaves no other note of new ones.</summary>
    public void NoteTables() => file.KeepFirstPage(isOpen: true);

    /// <summary>Takes part in all that is stored from now on.</summary>
    internal void Add(IStore store) => stores.Add(store);

    public void Dispose()
    {
        // Whoever deletes a folder may not have been through with it.
        if (Fault == "[FOLDER_GONE]" && !copy.IsInPlace && !copy.IsReplaced) PutBack();
        TryClose();
        commands.Dispose();
        connection.Dispose();
        // What lies on the disk after a fault may be damaged, or another's.
        if (Fault == null) file.KeepFirstPage();
        copy.Dispose();
        claim.Dispose();
    }

    void TryClose()
    {
        try
        {
            commands.Execute($"update history set is_open = 0");
        }
        catch (SqliteException exception)
        {
            Debug.LogException(exception);
        }
    }

    int Run(FormattableString sql) => Run(() => commands.Execute(sql));

    void Run(Action step) => Run(() =>
    {
        step();
        return true;
    });

    T Run<T>(Func<T> step)
    {
        const int Refused = 19;
        try
        {
            return step();
        }
        catch (SqliteException exception) when (exception.SqliteErrorCode != Refused)
        {
            var trouble = new DiskException(exception);
            if (trouble.IsDamage) Fault = trouble.Message;
            throw trouble;
        }
        catch (Exception exception) when (exception is UnauthorizedAccessException or IOException and not DiskException)
        {
            throw new DiskException(exception);
        }
    }
}
