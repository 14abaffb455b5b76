using System.Buffers.Binary;
using System.Runtime.InteropServices;

namespace Ostrevan.Server.Storage;

/// <summary>The last steps of a database that is open or was not closed. SQLite keeps them beside it: each page that they have changed,
/// behind a checksum of all up to there.</summary>
static class DatabaseLog
{
    /// <summary>In the log as in the database.</summary>
    public const int PageSize = 4096;

    const int HeaderSize = 32, PageHeaderSize = 24;

    /// <summary>Whether it is as a killed server leaves it. SQLite reads it up to the first damage, and says nothing of the steps
    /// behind.</summary>
    public static bool IsWhole(string database)
    {
        // Before the first step there is nothing in it.
        if (new FileInfo(PathOf(database)) is not { Exists: true, Length: > 0 }) return true;
        using var log = Open(database);
        if (log.Length <= HeaderSize || (log.Length - HeaderSize) % (PageHeaderSize + PageSize) != 0) return false;
        var header = new byte[HeaderSize];
        log.ReadExactly(header);
        var mark = header[16..24];
        var sum = Add(header.AsSpan(0, 24), default);
        if (sum != ReadSum(header.AsSpan(24))) return false;
        foreach (var part in ReadParts(log))
        {
            // No page has this number: the disk has never written it.
            if (NumberOf(part) == 0) return false;
            // Behind the end may stand pages of an earlier log, until SQLite writes over them.
            if (!part.AsSpan(8, 8).SequenceEqual(mark)) continue;
            sum = Add(part.AsSpan(0, 8), sum);
            sum = Add(part.AsSpan(PageHeaderSize), sum);
            if (sum != ReadSum(part.AsSpan(16))) return false;
        }
        return true;
    }

    /// <summary>As the last steps have left it; none when they have not changed it.</summary>
    public static byte[]? FindPage(string database, int number)
    {
        using var log = Open(database);
        log.Position = HeaderSize;
        return ReadParts(log).LastOrDefault(part => NumberOf(part) == number)?[PageHeaderSize..];
    }

    static string PathOf(string database) => database + "-wal";

    static FileStream Open(string database) => new(PathOf(database), FileMode.Open, FileAccess.Read, FileShare.ReadWrite);

    /// <summary>Each page behind its header, which has three times eight bytes: the page's number and the size of the database, the mark of
    /// the log that it belongs to, and the checksum.</summary>
    static IEnumerable<byte[]> ReadParts(FileStream log)
    {
        while (true)
        {
            var part = new byte[PageHeaderSize + PageSize];
            if (log.ReadAtLeast(part, part.Length, throwOnEndOfStream: false) < part.Length) yield break;
            yield return part;
        }
    }

    static int NumberOf(byte[] part) => BinaryPrimitives.ReadInt32BigEndian(part);

    static (uint First, uint Second) ReadSum(ReadOnlySpan<byte> bytes) =>
        (BinaryPrimitives.ReadUInt32BigEndian(bytes), BinaryPrimitives.ReadUInt32BigEndian(bytes[sizeof(uint)..]));

    /// <summary>SQLite's own checksum.</summary>
    static (uint First, uint Second) Add(ReadOnlySpan<byte> bytes, (uint First, uint Second) sum)
    {
        var numbers = MemoryMarshal.Cast<byte, uint>(bytes);
        for (var i = 0; i < numbers.Length; i += 2)
        {
            sum.First += numbers[i] + sum.Second;
            sum.Second += numbers[i + 1] + sum.First;
        }
        return sum;
    }
}
