using Microsoft.Data.Sqlite;

namespace Ostrevan.Server.Storage;

/// <summary>The file of a database, and the copy of it that is made while the game runs.</summary>
sealed class DatabaseFile(string path)
{
    /// <summary>SQLite keeps more beside a database that is open, or was not closed.</summary>
    static readonly string[] parts = ["", "-wal", "-shm"];

    string Copy => path + ".copy";

    /// <returns>Whether it is the copy, because the file itself was damaged or gone.</returns>
    public (SqliteConnection Connection, bool IsCopy) Open()
    {
        var isGone = !File.Exists(path) && File.Exists(Copy);
        if (!isGone && TryConnect(path) is { } sound) return (sound, false);
        PutAside();
        if (File.Exists(Copy))
        {
            File.Copy(Copy, path + ".new", overwrite: true);
            File.Move(path + ".new", path, overwrite: true);
            if (TryConnect(path) is { } copy) return (copy, true);
            PutAside();
        }
        return (TryConnect(path)!, true);
    }

    /// <summary>Somebody may still find something in it. All parts have to go, or what is left of one database gets into the
    /// next.</summary>
    void PutAside()
    {
        foreach (var part in parts)
            if (File.Exists(path + part)) File.Move(path + part, path + ".damaged" + part, overwrite: true);
    }

    /// <summary>Makes a new copy of a database that others may write to meanwhile. A damaged one never takes the place of the last good
    /// one.</summary>
    public void MakeCopy()
    {
        var fresh = Copy + ".new";
        File.Delete(fresh);
        using (var source = Connect(path, SqliteOpenMode.ReadOnly))
        using (var target = Connect(fresh))
        {
            source.BackupDatabase(target);
            if (!IsSound(target)) throw new InvalidDataException("it would be damaged");
        }
        File.Move(fresh, Copy, overwrite: true);
    }

    /// <returns>None when the file is damaged.</returns>
    static SqliteConnection? TryConnect(string path)
    {
        var connection = Connect(path);
        try
        {
            if (IsSound(connection)) return connection;
        }
        catch
        {
            connection.Dispose();
            throw;
        }
        connection.Dispose();
        return null;
    }

    static SqliteConnection Connect(string path, SqliteOpenMode mode = SqliteOpenMode.ReadWriteCreate)
    {
        var connection = new SqliteConnection(
            new SqliteConnectionStringBuilder { DataSource = path, Mode = mode, Pooling = false }.ToString());
        connection.Open();
        return connection;
    }

    static bool IsSound(SqliteConnection connection)
    {
        using var command = connection.CreateCommand();
        command.CommandText = "pragma quick_check(1)";
        try
        {
            return command.ExecuteScalar() is "ok";
        }
        catch (SqliteException exception) when (new DiskException(exception).IsDamage)
        {
            return false;
        }
    }
}
