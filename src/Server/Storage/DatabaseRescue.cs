using System.Runtime.CompilerServices;
using Microsoft.Data.Sqlite;

namespace Ostrevan.Server.Storage;

/// <summary>Makes a sound database of damaged ones, from all that can still be read in them.</summary>
sealed class DatabaseRescue : IDisposable
{
    const string Records = "record";

    readonly SqliteConnection connection;
    readonly SqlCommands commands;

    /// <summary>Tables from which nobody may lose anything that one of the databases knows, even if something comes back that was
    /// deleted.</summary>
    static readonly string[] lasting = ["account", "closed_season", "kingdom", "login", Records, "registration", "seat", "store_order"];

    /// <summary>The others of which nothing is missing: what is not there was deleted.</summary>
    readonly HashSet<string> whole = [];

    /// <summary>Somebody may still find something in them.</summary>
    readonly List<object[]> damagedRecords = [];

    bool hasBegun;

    public DatabaseRescue(string path)
    {
        connection = DatabaseFile.Connect(path);
        commands = new SqlCommands(connection);
        commands.Execute($"begin");
    }

    /// <param name="path">The one that knows more steps comes first.</param>
    public void TakeFrom(string path)
    {
        using var source = new DamagedDatabase(path);
        var parts = source.FindParts().ToArray();
        var isFirst = !hasBegun;
        hasBegun |= parts.Length > 0;
        foreach (var (name, sql, _) in parts)
            if (commands.Query($"select 1 from sqlite_schema where name = {name}", _ => true) is []) TryExecute(sql);
        foreach (var (table, _, isTable) in parts)
        {
            if (!isTable || whole.Contains(table)) continue;
            var rows = source.Read(table, out var isWhole);
            if (table == Records) TakeRecords(rows, isFirst);
            else foreach (var row in rows) Insert(table, row);
            if (table == "login") CorrectLogins(rows);
            if (isWhole && !lasting.Contains(table)) whole.Add(table);
        }
    }

    /// <summary>A page to which nothing leads any more may have all that is left of somebody.</summary>
    /// <param name="copy">Of no use afterwards.</param>
    public void TakeStrays(string copy)
    {
        TakePages();
        DamagedDatabase.FillPages(copy);
        TakePages();

        void TakePages()
        {
            using var source = new DamagedDatabase(copy);
            foreach (var row in source.ReadPages(Records))
                if (row[^1] is byte[] packed && CheckedBlob.IsSound(packed) && CountsOn($"{row[0]}")) Insert(Records, row);
        }
    }

    public void Finish()
    {
        foreach (var record in damagedRecords) Insert(Records, record);
        commands.Execute($"commit");
    }

    public void Dispose()
    {
        commands.Dispose();
        connection.Dispose();
    }

    void TakeRecords(List<object[]> rows, bool isFirst)
    {
        var damaged = rows.FindAll(row => row[^1] is not byte[] packed || !CheckedBlob.IsSound(packed));
        damagedRecords.AddRange(damaged);
        foreach (var row in rows.Except(damaged))
            if (isFirst || CountsOn($"{row[0]}")) Insert(Records, row);
    }

    /// <summary>The index of the table still knows whose a token is that damage has given to nobody.</summary>
    void CorrectLogins(List<object[]> rows)
    {
        foreach (var row in rows) TryExecute("insert or replace into login select {0}, {1} where {1} in (select id from account)", row);
    }

    /// <summary>The versions of a battle begin anew with the next battle, so an old one could pass for the newest.</summary>
    static bool CountsOn(string kind) => kind is "account" or "kingdom";

    void Insert(string table, object[] row) => TryExecute(
        $"insert or ignore into \"{table}\" values ({string.Join(", ", Enumerable.Range(0, row.Length).Select(i => $"{{{i}}}"))})", row);

    /// <summary>What damage has made of a row may fit into no table.</summary>
    void TryExecute(string sql, params object[] values)
    {
        try
        {
            commands.Execute(FormattableStringFactory.Create(sql, values));
        }
        catch (SqliteException exception)
        {
            Debug.Log($"Something in the damaged database is lost: {exception.Message}");
        }
    }
}
