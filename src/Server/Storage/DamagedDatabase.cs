using Microsoft.Data.Sqlite;

namespace Ostrevan.Server.Storage;

/// <summary>Reads what a damaged database still has, row by row.</summary>
sealed class DamagedDatabase(string path) : IDisposable
{
    /// <summary>Accounts and kingdoms have no higher numbers.</summary>
    const long LastRow = int.MaxValue;

    readonly SqliteConnection connection = DatabaseFile.Connect(path);

    /// <summary>How its tables and then their indexes were made; nothing when not even that can be read.</summary>
    public IEnumerable<(string Name, string Sql, bool IsTable)> FindParts()
    {
        List<object[]> parts = [];
        TryRead(
            "select name, sql, type = 'table' from sqlite_schema where sql <> '' and name not like 'sqlite_%' order by type desc", parts);
        return parts.Select(part => ($"{part[0]}", $"{part[1]}", part[2] is 1L));
    }

    /// <param name="isWhole">Whether these are all that there were.</param>
    public List<object[]> Read(string table, out bool isWhole)
    {
        List<object[]> rows = [];
        isWhole = TryRead($"select * from \"{table}\"", rows);
        if (isWhole) return rows;
        List<object[]> numbered = [];
        if (TryRead($"select rowid from \"{table}\" limit 0", numbered)) ReadAround(table, numbered);
        // A table without numbers can only be read from both of its ends.
        else TryRead($"select * from \"{table}\" order by 1 desc", rows);
        return numbered.Count > 0 ? numbered.ConvertAll(row => row[1..]) : rows;
    }

    public void Dispose() => connection.Dispose();

    /// <summary>Behind a place that cannot be read it looks for the next one that can, in longer and longer steps.</summary>
    void ReadAround(string table, List<object[]> rows)
    {
        for (long next = 0, step = 1; next <= LastRow;)
        {
            var known = rows.Count;
            if (TryRead($"select rowid, * from \"{table}\" where rowid >= {next} order by rowid", rows)) return;
            step = rows.Count > known ? 1 : step + step / 100 + 1;
            next = rows.Count > known ? (long)rows[^1][0] + 1 : next + step / 100 + 1;
        }
    }

    /// <returns>False when it came to a damaged place. What stands before is among the rows.</returns>
    bool TryRead(string sql, List<object[]> rows)
    {
        try
        {
            using var command = new SqliteCommand(sql, connection);
            using var reader = command.ExecuteReader();
            while (reader.Read())
            {
                var row = new object[reader.FieldCount];
                reader.GetValues(row);
                rows.Add(row);
            }
            return true;
        }
        catch (SqliteException)
        {
            return false;
        }
    }
}
