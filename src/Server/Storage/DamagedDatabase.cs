using Microsoft.Data.Sqlite;

namespace Ostrevan.Server.Storage;

/// <summary>Reads what a damaged database still has, row by row.</summary>
sealed class DamagedDatabase(string path) : IDisposable
{
    readonly SqliteConnection connection = DatabaseFile.Connect(path);

    /// <summary>How its tables and then their indexes were made; nothing when not even that can be read.</summary>
    public IEnumerable<(string Name, string Sql, bool IsTable)> FindParts()
    {
        List<object[]> parts = [];
        // SQLite refuses a database that is cut off, but not to those who may write into its schema.
        TryRead("pragma writable_schema = on", []);
        TryRead(
            "select name, sql, type = 'table' from sqlite_schema where sql <> '' and name not like 'sqlite_%' order by type desc", parts);
        return parts.Select(part => ($"{part[0]}", $"{part[1]}", part[2] is 1L));
    }

    /// <param name="isWhole">Whether these are all that there were.</param>
    public List<object[]> Read(string table, out bool isWhole)
    {
        List<object[]> rows = [];
        isWhole = TryRead($"select * from \"{table}\"", rows);
        if (TryRead($"select rowid from \"{table}\" limit 0", [])) return isWhole ? rows : ReadEach(table);
        // A table without numbers can only be read from its ends, and from those of its index, which has all of it once more.
        foreach (var order in new[] { "1 desc", "2", "2 desc" }) TryRead($"select * from \"{table}\" order by {order}", rows);
        return rows;
    }

    /// <summary>The rows of all pages, those of other tables among them: each page is read as if it was the whole table.</summary>
    public List<object[]> ReadPages(string table)
    {
        const int Size = 4096;
        List<object[]> rows = [];
        TryRead("pragma synchronous = off", []);
        for (var page = new FileInfo(path).Length / Size; page > 1; page--)
        {
            TryRead("pragma writable_schema = on", []);
            TryRead($"update sqlite_schema set rootpage = {page} where name = '{table}'", []);
            TryRead("pragma writable_schema = reset", []);
            // A damaged row hides those on its other side.
            foreach (var order in new[] { "", "order by rowid desc" }) TryRead($"select * from \"{table}\" {order}", rows);
        }
        return rows;
    }

    /// <summary>Makes each page but the first a full one of rows, so that a damaged beginning hides none of them.</summary>
    /// <param name="copy">Nobody can read it in another way afterwards.</param>
    public static void FillPages(string copy)
    {
        const int Size = 4096, MostRows = (Size - 8) / 6;
        using var file = File.OpenWrite(copy);
        for (long page = Size; page < file.Length; page += Size)
        {
            file.Position = page;
            file.Write([13, 0, 0, MostRows >> 8, MostRows & 255]);
        }
    }

    public void Dispose() => connection.Dispose();

    /// <summary>Damage ends each reading. But an index and both ends of the table know which rows there are.</summary>
    List<object[]> ReadEach(string table)
    {
        List<object[]> numbers = [], rows = [];
        foreach (var order in new[] { "", "order by rowid", "order by rowid desc" })
            TryRead($"select rowid from \"{table}\" {order}", numbers);
        foreach (var number in numbers.Select(row => row[0]).Distinct())
            TryRead($"select * from \"{table}\" where rowid = {number}", rows);
        return rows;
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
