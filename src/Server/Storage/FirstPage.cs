using System.Buffers.Binary;

namespace Ostrevan.Server.Storage;

/// <summary>The page with which a database begins. It tells where all others are, so SQLite refuses a file in which it is damaged. A spare
/// of it lies beside the database.</summary>
static class FirstPage
{
    const int PageCount = 28, TablesVersion = 40, Tables = 100;

    /// <param name="database">Sound, and closed.</param>
    public static void Keep(string database) => Keep(database, Read(database));

    /// <summary>Of a database that is open: what is new in it stands in the log beside it.</summary>
    public static void KeepNew(string database)
    {
        if (DatabaseLog.FindPage(database, 1) is { } newest) Keep(database, newest);
    }

    static void Keep(string database, byte[] page)
    {
        // The database grows. Where no number stands, SQLite looks how long the file is.
        page.AsSpan(PageCount, sizeof(int)).Clear();
        using var spare = File.Create(NameSpare(database));
        CheckedPart.Write(spare, page);
    }

    /// <summary>Whether a sound database still tells of its tables as it did when the spare was made. One from another day may have
    /// others.</summary>
    public static bool IsAsKept(string database)
    {
        if (ReadSpare(database) is not { } spare) return true;
        var page = Read(database);
        return BitConverter.ToInt32(page, TablesVersion) != BitConverter.ToInt32(spare, TablesVersion)
            || page.AsSpan(Tables).SequenceEqual(spare.AsSpan(Tables));
    }

    /// <summary>Writes the spare into a copy of the database.</summary>
    /// <returns>False when there is none.</returns>
    public static bool TryMend(string copy, string database)
    {
        if (ReadSpare(database) is not { } page) return false;
        using var file = File.OpenWrite(copy);
        file.Write(page);
        return true;
    }

    static byte[] Read(string database)
    {
        var page = new byte[DatabaseLog.PageSize];
        using var file = File.OpenRead(database);
        file.ReadExactly(page);
        return page;
    }

    /// <summary>The game starts without it, too.</summary>
    static byte[]? ReadSpare(string database)
    {
        try
        {
            using var spare = File.OpenRead(NameSpare(database));
            return CheckedPart.Read(spare);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    static string NameSpare(string database) => database + ".first";
}
