using Microsoft.Data.Sqlite;

namespace Ostrevan.Server.Storage;

/// <summary>The file of a database, and the copy beside it that hears of each change first. Either is enough to go on.</summary>
sealed class DatabaseFile(string path)
{
    /// <summary>SQLite keeps more beside a database that is open, or was not closed.</summary>
    static readonly string[] parts = ["", "-wal", "-shm"];

    string Copy => path + ".copy";
    string Restored => path + ".restored";

    sealed record State(long Steps, bool IsOpen);

    /// <summary>Goes on with whichever holds more. Of two that hold the same, only the copy knows that it is whole.</summary>
    /// <returns>Whether something may be missing: the copy was not whole, and the database itself cannot tell.</returns>
    public (SqliteConnection Connection, DatabaseCopy Copy, bool HasLost) Open()
    {
        Delete(Restored);
        var existed = File.Exists(path) || File.Exists(Copy);
        // Whoever opens the database clears it away.
        var hasWholeLog = HasWholeLog();
        var (own, end) = (Examine(path), DatabaseCopy.Restore(Copy, Restored));
        var isWhole = end != null && end == new FileInfo(Copy).Length;
        if (own == null && !isWhole && existed)
        {
            Rescue();
            end = null;
        }
        var restored = Examine(Restored);
        // Nobody was answered yet what a killed server was writing.
        var hasAll = isWhole
            || hasWholeLog && restored != null && own?.Steps == restored.Steps && DatabaseCopy.IsCutOff(Copy, end!.Value);
        var hasLost = !hasAll && (own?.IsOpen ?? existed);
        if (restored != null && !(own?.Steps > restored.Steps))
        {
            if (own?.Steps == restored.Steps) Delete(path);
            else PutAside();
            PatientFile.Move(Restored, path);
        }
        else
        {
            end = null;
            if (own == null) PutAside();
        }
        BeginToCount();
        // Windows lets nobody read a database that is open.
        var copy = end is { } last ? new DatabaseCopy(Copy, last) : DatabaseCopy.Begin(Copy, path);
        return (Connect(path), copy, hasLost);
    }

    /// <summary>Whether the last steps stand beside the database as a killed server leaves them: page by page, and none cut off.</summary>
    bool HasWholeLog()
    {
        const int LogHeader = 32, PageHeader = 24, Page = 4096;
        return new FileInfo(path + "-wal") is { Exists: true, Length: > LogHeader } log
            && (log.Length - LogHeader) % (PageHeader + Page) == 0;
    }

    /// <summary>Neither is whole, but what one has lost the other may have. The database itself may know a step more.</summary>
    void Rescue()
    {
        var rescued = path + ".rescued";
        Delete(rescued);
        Delete(Restored);
        DatabaseCopy.RestoreRemains(Copy, Restored);
        using (var rescue = new DatabaseRescue(rescued))
        {
            foreach (var source in new[] { path, Restored })
                if (File.Exists(source)) rescue.TakeFrom(source);
            rescue.Finish();
        }
        Delete(Restored);
        PatientFile.Move(rescued, Restored);
    }

    /// <summary>Somebody may still find something in it. All parts have to go, or what is left of one database gets into the
    /// next.</summary>
    void PutAside()
    {
        if (File.Exists(path)) Delete(path + ".before");
        foreach (var part in parts)
            if (File.Exists(path + part)) PatientFile.Move(path + part, path + ".before" + part);
    }

    static void Delete(string path)
    {
        foreach (var part in parts) PatientFile.Delete(path + part);
    }

    public static SqliteConnection Connect(string path)
    {
        var connection = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = path, Pooling = false }.ToString());
        connection.Open();
        return connection;
    }

    /// <summary>Notes in the file itself that the last steps are beside it as long as it is open.</summary>
    void BeginToCount()
    {
        using var connection = Connect(path);
        using var commands = new SqlCommands(connection);
        commands.Execute($"create table if not exists history (steps integer not null, is_open integer not null)");
        commands.Execute($"insert into history select 0, 0 where not exists (select 1 from history)");
        commands.Execute($"update history set is_open = 1");
    }

    /// <returns>None for a database that is damaged, empty or gone.</returns>
    static State? Examine(string path)
    {
        if (!File.Exists(path)) return null;
        using var connection = Connect(path);
        using var commands = new SqlCommands(connection);
        try
        {
            if (commands.Prepare($"pragma quick_check(1)").ExecuteScalar() is not "ok") return null;
            var tables = commands.Query($"select name from sqlite_schema", row => row.GetString(0));
            if (tables.Count == 0) return null;
            return tables.Contains("history")
                ? commands.Query($"select steps, is_open from history", row =>
                    new State(row.GetInt64(0), row.GetBoolean(1))).FirstOrDefault()
                : new State(0, IsOpen: false);
        }
        catch (SqliteException exception) when (new DiskException(exception).IsDamage)
        {
            return null;
        }
    }
}
