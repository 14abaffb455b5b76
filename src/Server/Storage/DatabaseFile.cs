using Microsoft.Data.Sqlite;
using SQLitePCL;

namespace Ostrevan.Server.Storage;

/// <summary>The file of a database, and the copy beside it that hears of each change first. Either is enough to go on.</summary>
sealed class DatabaseFile(string path)
{
    /// <summary>SQLite keeps more beside a database that is open, or was not closed.</summary>
    static readonly string[] parts = ["", "-wal", "-shm"];

    /// <summary>How SQLite calls it when damage has left a table or an index that nobody could make.</summary>
    const int Misfit = 1;

    string Copy => path + ".copy";
    string Restored => path + ".restored";

    /// <summary>The damaged database with the spare of its first page.</summary>
    string Mended => path + ".mended";

    /// <summary>False when somebody has deleted or moved it.</summary>
    public bool IsInPlace => File.Exists(path);

    /// <param name="Steps">Often known of a damaged one, too; −1 when not.</param>
    sealed record State(long Steps, bool IsOpen, bool IsSound);

    /// <summary>Whether another server goes on with it although its claim to the folder was deleted, as Windows lets nobody do.</summary>
    public bool IsInUse()
    {
        if (OperatingSystem.IsWindows() || !File.Exists(Copy)) return false;
        try
        {
            using var whole = new FileStream(Copy, FileMode.Open, FileAccess.Read, FileShare.None);
            return false;
        }
        catch (IOException exception) when (FolderClaim.IsOfAnother(exception))
        {
            return true;
        }
    }

    /// <summary>Goes on with whichever knows more steps. Of two that know the same, only the copy knows that it is whole.</summary>
    /// <returns>Whether something may be missing: a copy has to be whole, and a database closed, to know that it has everything.</returns>
    public (SqliteConnection Connection, DatabaseCopy Copy, bool HasLost) Open()
    {
        foreach (var file in parts.Select(part => path + part).Append(Copy)) PatientFile.Await(file);
        Delete(Restored);
        Delete(Mended);
        var existed = File.Exists(path) || File.Exists(Copy) || File.Exists(path + "-wal");
        // Whoever opens the database clears it away.
        var hasWholeLog = DatabaseLog.IsWhole(path);
        // Beside an empty one it would go even unread.
        if (new FileInfo(path) is { Exists: true, Length: 0 }) PatientFile.Delete(path);
        var own = Examine(path);
        // Not every letter that is wrong there keeps SQLite from reading it.
        if (own.IsSound && !FirstPage.IsAsKept(path)) own = own with { IsSound = false };
        if (!own.IsSound && TryMend() && own.Steps < 0) own = own with { Steps = FindSteps(Mended) };
        var end = DatabaseCopy.Restore(Copy, Restored);
        var copied = Examine(Restored);
        // Nobody was answered yet what a killed server was writing.
        var isWhole = end is { } last && (last == new FileInfo(Copy).Length
            || hasWholeLog && own is { IsSound: true, IsOpen: true } && own.Steps == copied.Steps && DatabaseCopy.IsCutOff(Copy, last));
        if (!isWhole)
        {
            Delete(Restored);
            DatabaseCopy.RestoreRemains(Copy, Restored);
            copied = Examine(Restored) with { IsSound = false };
        }
        // An older one cannot vouch for what the other knows, whole as it may be.
        var isCopyNewest = copied.Steps > own.Steps || copied.Steps == own.Steps && isWhole;
        var hasLost = existed && !(isCopyNewest ? isWhole : own.IsSound && !own.IsOpen);
        if (existed && !(isCopyNewest ? copied : own).IsSound)
        {
            Rescue(isCopyNewest ? [Restored, Mended, path] : [Mended, path, Restored]);
            isCopyNewest = true;
            end = null;
        }
        if (isCopyNewest)
        {
            if (own.IsSound && own.Steps == copied.Steps) Delete(path);
            else PutAside();
            PatientFile.Move(Restored, path);
        }
        else end = null;
        Delete(Mended);
        BeginToCount();
        KeepFirstPage();
        // Windows lets nobody read a database that is open.
        var copy = end is { } whole ? new DatabaseCopy(Copy, whole) : DatabaseCopy.Begin(Copy, path);
        return (Connect(path), copy, hasLost);
    }

    /// <summary>Writes the database anew where its file was, unless it is damaged.</summary>
    /// <param name="commands">Of the one that is still open.</param>
    public void PutBack(SqlCommands commands)
    {
        try
        {
            commands.Execute($"vacuum into {path}");
        }
        catch (SqliteException exception)
        {
            Debug.Log($"Only the copy of the database is there again: {exception.Message}");
            PatientFile.Delete(path);
        }
    }

    bool TryMend()
    {
        if (new FileInfo(path) is not { Exists: true, Length: > 0 }) return false;
        foreach (var part in parts)
            if (File.Exists(path + part)) File.Copy(path + part, Mended + part);
        return FirstPage.TryMend(Mended, path);
    }

    /// <summary>What was damaged meanwhile is no spare.</summary>
    /// <param name="isOpen">Only this server may have it open.</param>
    public void KeepFirstPage(bool isOpen = false)
    {
        try
        {
            if (isOpen) FirstPage.KeepNew(path);
            else if (Examine(path).IsSound) FirstPage.Keep(path);
        }
        catch (Exception exception) when (exception is SqliteException or IOException or UnauthorizedAccessException)
        {
            Debug.Log($"There is no new spare of the first page: {exception.Message}");
        }
    }

    /// <summary>Neither is whole, but what one has lost the other may have.</summary>
    void Rescue(string[] sources)
    {
        var rescued = path + ".rescued";
        Delete(rescued);
        using (var rescue = new DatabaseRescue(rescued))
        {
            foreach (var source in sources)
                if (File.Exists(source)) rescue.TakeFrom(source);
            if (File.Exists(Mended)) rescue.TakeStrays(Mended);
            rescue.Finish();
        }
        Delete(Restored);
        PatientFile.Move(rescued, Restored);
    }

    /// <summary>Somebody may still find something in it. All parts have to go, or what is left of one database gets into the
    /// next.</summary>
    void PutAside()
    {
        if (parts.Any(part => File.Exists(path + part))) Delete(path + ".before");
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

    static State Examine(string path)
    {
        var state = new State(Steps: -1, IsOpen: true, IsSound: false);
        if (!File.Exists(path)) return state;
        using var connection = Connect(path);
        using var commands = new SqlCommands(connection);
        try
        {
            var tables = commands.Query($"select name from sqlite_schema", row => row.GetString(0));
            if (tables.Count == 0) return state;
            if (!tables.Contains("history")) state = new State(Steps: 0, IsOpen: false, IsSound: false);
            // Damage can leave anything there, even nothing.
            else if (commands.Query($"select steps, is_open from history", row => (row[0], row[1])) is [(long steps, var isOpen), ..])
                state = new State(steps, isOpen is not 0L, IsSound: false);
            else return state;
            // What seems to be of a later version SQLite only reads.
            var isWritable = raw.sqlite3_db_readonly(connection.Handle, "main") == 0;
            return state with { IsSound = isWritable && commands.Prepare($"pragma integrity_check(1)").ExecuteScalar() is "ok" };
        }
        catch (SqliteException exception) when (exception.SqliteErrorCode == Misfit || new DiskException(exception).IsDamage)
        {
            return state.Steps < 0 ? state with { Steps = FindSteps(path) } : state;
        }
    }

    /// <summary>Also of one that is cut off.</summary>
    static long FindSteps(string path)
    {
        using var damaged = new DamagedDatabase(path);
        return damaged.FindParts().Any(part => part.Name == "history") && damaged.Read("history", out _) is [[long steps, ..], ..]
            ? steps : -1;
    }
}
