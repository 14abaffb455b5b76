using Microsoft.Data.Sqlite;

namespace Ostrevan.Server.Storage;

/// <summary>The file of a database, and the copy beside it that hears of each change first. Either is enough to go on.</summary>
sealed class DatabaseFile(string path)
{
    /// <summary>SQLite keeps more beside a database that is open, or was not closed.</summary>
    static readonly string[] parts = ["", "-wal", "-shm"];

    string Copy => path + ".copy";
    string Restored => path + ".restored";

    /// <summary>Goes on with whichever holds more. Of two that hold the same, only the copy knows that it is whole.</summary>
    /// <returns>Whether something may be missing: the database was damaged or gone, and a part of the copy as well.</returns>
    public (SqliteConnection Connection, DatabaseCopy Copy, bool HasLost) Open()
    {
        Delete(Restored);
        var existed = File.Exists(path) || File.Exists(Copy);
        var (own, end) = (CountSteps(path), DatabaseCopy.Restore(Copy, Restored));
        var hasLost = own == null && existed && end != (File.Exists(Copy) ? new FileInfo(Copy).Length : 0);
        // Older versions of the game have made plain copies now and then.
        if (end == null && own == null && File.Exists(Copy)) File.Copy(Copy, Restored);
        var restored = CountSteps(Restored);
        if (own != null && own == restored) Delete(path);
        else if (own == null || own < restored) PutAside();
        if (restored != null && !(own > restored)) File.Move(Restored, path);
        else end = null;
        BeginToCount();
        return (Connect(path), end is { } whole ? DatabaseCopy.GoOn(Copy, whole) : DatabaseCopy.Begin(Copy, path), hasLost);
    }

    /// <summary>Somebody may still find something in it. All parts have to go, or what is left of one database gets into the
    /// next.</summary>
    void PutAside()
    {
        if (File.Exists(path)) Delete(path + ".before");
        foreach (var part in parts)
            if (File.Exists(path + part)) File.Move(path + part, path + ".before" + part, overwrite: true);
    }

    static void Delete(string path)
    {
        foreach (var part in parts) File.Delete(path + part);
    }

    public static SqliteConnection Connect(string path)
    {
        var connection = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = path, Pooling = false }.ToString());
        connection.Open();
        return connection;
    }

    void BeginToCount()
    {
        using var connection = Connect(path);
        using var commands = new SqlCommands(connection);
        commands.Execute($"create table if not exists history (steps integer not null)");
        commands.Execute($"insert into history select 0 where not exists (select 1 from history)");
    }

    /// <summary>How much has happened to a database: none when it is damaged, empty or gone.</summary>
    static long? CountSteps(string path)
    {
        if (!File.Exists(path)) return null;
        using var connection = Connect(path);
        using var commands = new SqlCommands(connection);
        try
        {
            if (commands.Prepare($"pragma quick_check(1)").ExecuteScalar() is not "ok") return null;
            if (commands.Prepare($"select count(*) from sqlite_schema").ExecuteScalar() is 0L) return null;
            return commands.Prepare($"select count(*) from sqlite_schema where name = 'history'").ExecuteScalar() is 0L
                ? 0 : commands.Prepare($"select steps from history").ExecuteScalar() as long?;
        }
        catch (SqliteException exception) when (new DiskException(exception).IsDamage)
        {
            return null;
        }
    }
}
