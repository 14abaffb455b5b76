using Microsoft.Data.Sqlite;

namespace Ostrevan.Server.Storage;

/// <summary>All that a database holds once more, in a file that only grows: the database as it was, and behind it every change since.
/// Each part has a checksum. So this file knows what is damaged, as a database does not.</summary>
sealed class DatabaseCopy : IDisposable
{
    /// <summary>In bytes. Small databases would be written anew all the time.</summary>
    const long LeastGrowth = 16 * 1024 * 1024;

    readonly string path;
    FileStream? opened;
    long end, nextRenewal;
    Task<long?>? renewal;

    /// <summary>Goes on behind what <see cref="Restore"/> has read.</summary>
    public DatabaseCopy(string path, long end)
    {
        this.path = path;
        this.end = end;
        PatientFile.Delete(Fresh);
        // Behind the last whole part is what a server was writing when it was killed.
        Opened.SetLength(end);
        PlanRenewal();
    }

    string Fresh => path + ".new";

    /// <summary>While it is closed another program may take it. Then whoever needs it next tries again.</summary>
    FileStream Opened => opened ??= Open();

    /// <summary>False when somebody has deleted or moved it while it is open, or has written something else there.</summary>
    public bool IsInPlace => FindLength() == end;

    /// <summary>Whether there is something else in its place.</summary>
    public bool IsReplaced => File.Exists(path) && !IsInPlace;

    /// <summary>Begins with a database that nobody has open. The copy before stays beside it.</summary>
    public static DatabaseCopy Begin(string path, string database)
    {
        var fresh = path + ".new";
        var end = WriteFirst(fresh, database);
        if (File.Exists(path)) PatientFile.Move(path, path + ".before");
        PatientFile.Move(fresh, path);
        return new DatabaseCopy(path, end);
    }

    /// <summary>Makes a database of what the copy holds.</summary>
    /// <param name="until">What stands behind is left out.</param>
    /// <returns>The end of the last whole part; none when there is not even a first one.</returns>
    public static long? Restore(string path, string database, long until = long.MaxValue)
    {
        if (!File.Exists(path)) return null;
        using var file = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite);
        if (CheckedPart.Read(file) is not { } first) return null;
        File.WriteAllBytes(database, first);
        using var connection = DatabaseFile.Connect(database);
        using var commands = new SqlCommands(connection);
        Hasten(commands);
        var end = file.Position;
        while (end < until && CheckedPart.Read(file) is { } change && TryRepeat(change, commands)) end = file.Position;
        return end;
    }

    /// <summary>Whether the file ends in the middle of a part.</summary>
    /// <param name="end">The end of the last whole one.</param>
    public static bool IsCutOff(string path, long end)
    {
        using var file = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite) { Position = end };
        return end < file.Length && CheckedPart.ReadRemains(file) == null;
    }

    /// <summary>Makes a database of a copy that is damaged, with the damage. Older versions of the game have made plain copies.</summary>
    public static void RestoreRemains(string path, string database)
    {
        if (!File.Exists(path)) return;
        using var file = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite);
        if (CheckedPart.ReadRemains(file) is not { } first)
        {
            File.Copy(path, database);
            return;
        }
        File.WriteAllBytes(database, first.Content);
        using var connection = DatabaseFile.Connect(database);
        using var commands = new SqlCommands(connection);
        Try(() => Hasten(commands));
        foreach (var change in ReadSound(file)) Try(() => TryRepeat(change, commands));

        static void Try(Action work)
        {
            try
            {
                work();
            }
            catch (SqliteException exception)
            {
                Debug.Log($"A step of the damaged copy is lost: {exception.Message}");
            }
        }
    }

    /// <summary>A damaged length hides where the next part begins, but all end with the same words.</summary>
    static IEnumerable<byte[]> ReadSound(FileStream file)
    {
        for (var start = file.Position; start < file.Length; start = file.Position)
            if (CheckedPart.Read(file) is { } change) yield return change;
            else
            {
                var rest = new byte[file.Length - start];
                file.Position = start;
                file.ReadExactly(rest);
                var end = rest.AsSpan().IndexOf(Transcript.End);
                if (end < 0) yield break;
                file.Position = start + end + Transcript.End.Length;
            }
    }

    /// <summary>Nobody needs the database before it is complete.</summary>
    static void Hasten(SqlCommands commands)
    {
        commands.Execute($"pragma journal_mode = memory");
        commands.Execute($"pragma synchronous = off");
    }

    static bool TryRepeat(byte[] change, SqlCommands commands)
    {
        commands.Execute($"begin");
        try
        {
            Transcript.Repeat(change, commands);
            commands.Execute($"commit");
            return true;
        }
        catch (SqliteException exception)
        {
            Debug.LogException(exception);
            commands.Execute($"rollback");
            return false;
        }
    }

    /// <summary>Takes as long as to open a database anew.</summary>
    public List<T> Query<T>(FormattableString sql, Func<SqliteDataReader, T> read)
    {
        var database = path + ".opened";
        if (Restore(path, database, end) == null) return [];
        try
        {
            using var connection = DatabaseFile.Connect(database);
            using var commands = new SqlCommands(connection);
            return commands.Query(sql, read);
        }
        finally
        {
            // Windows lets nobody delete a file that is open.
            PatientFile.Delete(database);
        }
    }

    /// <summary>Returns when the disk has it. After an exception it is as before.</summary>
    public void Add(Transcript change)
    {
        if (renewal is { IsCompleted: true }) TakeOverRenewal();
        try
        {
            Opened.Position = end;
            CheckedPart.Write(Opened, change.Content);
            Opened.Flush(flushToDisk: true);
        }
        catch
        {
            TakeBack();
            throw;
        }
    }

    /// <summary>What was added last holds.</summary>
    public void Confirm()
    {
        end = Opened.Position;
        if (end < nextRenewal || renewal != null) return;
        var until = end;
        renewal = Task.Run(() => Renew(until));
    }

    /// <summary>What was added last does not hold.</summary>
    public void TakeBack()
    {
        Opened.SetLength(end);
        Opened.Position = end;
    }

    /// <summary>Writes it anew where it was. The file itself is there as long as it is open.</summary>
    public void PutBack()
    {
        renewal?.Wait();
        renewal = null;
        Opened.Position = 0;
        using (var fresh = File.Create(Fresh))
        {
            Opened.CopyTo(fresh);
            fresh.Flush(flushToDisk: true);
        }
        Replace(end);
    }

    public void Dispose()
    {
        renewal?.Wait();
        opened?.Dispose();
    }

    FileStream Open()
    {
        PatientFile.Await(path);
        return new FileStream(path, FileMode.Open, FileAccess.ReadWrite, FileShare.ReadWrite, bufferSize: 0) { Position = end };
    }

    /// <summary>Windows lets nobody delete a file that is open.</summary>
    long FindLength() => OperatingSystem.IsWindows() ? Opened.Length : new FileInfo(path) is { Exists: true } found ? found.Length : -1;

    /// <summary>When more has changed than there was.</summary>
    void PlanRenewal()
    {
        Opened.Position = 0;
        nextRenewal = 2L * CheckedPart.ReadLength(Opened) + LeastGrowth;
        Opened.Position = end;
    }

    /// <summary>Made from the copy alone: what has become of the database meanwhile does not get into it.</summary>
    /// <returns>Up to where the new one has it all; none when there is no new one.</returns>
    long? Renew(long until)
    {
        var database = path + ".database";
        try
        {
            if (Restore(path, database, until) != until) throw new InvalidDataException("the one before is damaged");
            WriteFirst(Fresh, database);
            File.Delete(database);
            return until;
        }
        catch (Exception exception) when (IsOfDisk(exception))
        {
            Debug.LogError($"There is no new copy of the database: {exception.Message}");
            return null;
        }
    }

    /// <summary>Brings what was added meanwhile into the new one. Without one the game goes on as well.</summary>
    void TakeOverRenewal()
    {
        var renewed = renewal!.Result;
        renewal = null;
        nextRenewal = end + LeastGrowth;
        if (renewed is not { } until) return;
        try
        {
            Opened.Position = until;
            long newEnd;
            using (var fresh = new FileStream(Fresh, FileMode.Append))
            {
                Opened.CopyTo(fresh);
                fresh.Flush(flushToDisk: true);
                newEnd = fresh.Position;
            }
            Replace(newEnd);
            PlanRenewal();
        }
        catch (Exception exception) when (IsOfDisk(exception))
        {
            Debug.LogError($"The new copy of the database does not take its place: {exception.Message}");
        }
    }

    static bool IsOfDisk(Exception exception) =>
        exception is SqliteException or IOException or UnauthorizedAccessException or InvalidDataException;

    void Replace(long newEnd)
    {
        Opened.Dispose();
        opened = null;
        PatientFile.Move(Fresh, path);
        end = newEnd;
        opened = Open();
    }

    static long WriteFirst(string path, string database)
    {
        using var file = File.Create(path);
        CheckedPart.Write(file, File.ReadAllBytes(database));
        file.Flush(flushToDisk: true);
        return file.Position;
    }
}
