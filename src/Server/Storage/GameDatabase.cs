using System.Globalization;
using System.Runtime.CompilerServices;
using Microsoft.Data.Sqlite;
using SQLitePCL;

namespace Ostrevan.Server.Storage;

/// <summary>All that the server keeps, in one file. What a request changes is stored as a whole, or not at all. Used by one
/// thread.</summary>
public sealed class GameDatabase : IDisposable
{
    /// <summary>In milliseconds. A copy is all that is left of a damaged database.</summary>
    const int TimeBetweenCopies = 5 * 60_000;

    readonly IDisposable claim;
    readonly DatabaseFile file;
    readonly SqliteConnection connection;
    readonly Dictionary<string, SqliteCommand> commands = [];
    readonly List<IStore> stores = [];
    readonly List<Action> news = [];
    bool isStoring, hasBegun;
    Task copying = Task.CompletedTask;
    long lastCopy = Environment.TickCount64;
    int changesInCopy;

    GameDatabase(string folder, IDisposable claim)
    {
        (Folder, this.claim, file) = (folder, claim, new DatabaseFile(Path.Combine(folder, "game.db")));
        (connection, IsCopy) = Run(file.Open);
        Execute($"pragma journal_mode = wal");
        Execute($"pragma synchronous = full");
    }

    /// <returns>None when the folder belongs to another server.</returns>
    /// <exception cref="DiskException">The folder cannot be written.</exception>
    public static GameDatabase? TryOpen(string folder)
    {
        if (FolderClaim.TryTake(folder) is not { } claim) return null;
        try
        {
            return new GameDatabase(folder, claim);
        }
        catch
        {
            claim.Dispose();
            throw;
        }
    }

    public string Folder { get; }

    /// <summary>The database itself was damaged: what was stored since the last copy is lost.</summary>
    public bool IsCopy { get; }

    /// <summary>It has to be opened again, which brings back the copy if need be.</summary>
    public bool IsDamaged { get; private set; }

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
            if (hasBegun) Run("commit");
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

    void End(bool isStored)
    {
        var told = isStored ? news.ToArray() : [];
        news.Clear();
        if (!isStored && hasBegun) TakeBack();
        isStoring = hasBegun = false;
        foreach (var store in stores) store.End(isStored);
        foreach (var tell in told) Tell(tell);
        if (isStored) CopyNowAndThen();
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
            if (raw.sqlite3_get_autocommit(connection.Handle) == 0) Run("rollback");
        }
        catch (DiskException exception)
        {
            Debug.LogException(exception);
            IsDamaged = true;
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
        if (isStoring && !hasBegun)
        {
            Run("begin immediate");
            hasBegun = true;
        }
        return Run(() => Prepare(sql).ExecuteNonQuery());
    }

    /// <inheritdoc cref="Execute"/>
    public List<T> Query<T>(FormattableString sql, Func<SqliteDataReader, T> read) => Run(() =>
    {
        using var reader = Prepare(sql).ExecuteReader();
        var rows = new List<T>();
        while (reader.Read()) rows.Add(read(reader));
        return rows;
    });

    /// <summary>Takes part in all that is stored from now on.</summary>
    internal void Add(IStore store) => stores.Add(store);

    public void Dispose()
    {
        copying.Wait();
        if (ChangeCount != changesInCopy && !IsDamaged) MakeCopy();
        foreach (var command in commands.Values) command.Dispose();
        connection.Dispose();
        claim.Dispose();
    }

    int ChangeCount => raw.sqlite3_total_changes(connection.Handle);

    void CopyNowAndThen()
    {
        if (ChangeCount == changesInCopy || !copying.IsCompleted || Environment.TickCount64 < lastCopy + TimeBetweenCopies) return;
        (changesInCopy, lastCopy) = (ChangeCount, Environment.TickCount64);
        copying = Task.Run(MakeCopy);
    }

    /// <summary>The game goes on without one.</summary>
    void MakeCopy()
    {
        try
        {
            file.MakeCopy();
        }
        catch (Exception exception)
            when (exception is SqliteException or IOException or UnauthorizedAccessException or InvalidDataException)
        {
            Debug.LogError($"There is no new copy of the database: {exception.Message}");
        }
    }

    SqliteCommand Prepare(FormattableString sql)
    {
        if (!commands.TryGetValue(sql.Format, out var command))
        {
            var names = Enumerable.Range(0, sql.ArgumentCount).Select(i => $"@{i}").ToArray();
            command = connection.CreateCommand();
            command.CommandText = string.Format(CultureInfo.InvariantCulture, sql.Format, names);
            foreach (var name in names) command.Parameters.Add(new SqliteParameter(name, null));
            commands.Add(sql.Format, command);
        }
        for (var i = 0; i < sql.ArgumentCount; i++) command.Parameters[i].Value = sql.GetArgument(i) ?? DBNull.Value;
        return command;
    }

    void Run(string sql) => Run(() => Prepare(FormattableStringFactory.Create(sql)).ExecuteNonQuery());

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
            IsDamaged |= trouble.IsDamage;
            throw trouble;
        }
        catch (Exception exception) when (exception is UnauthorizedAccessException or IOException and not DiskException)
        {
            throw new DiskException(exception);
        }
    }
}
