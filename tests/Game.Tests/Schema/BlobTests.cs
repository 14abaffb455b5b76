/*
 * Pins down the byte layout, growth and error behaviour of Blob. Reading and writing share one
 * offset, so the tests write, go back with SetOffset(0) and then read. Size is what has been
 * written, and the buffer behind it may be longer, which is why Hex and DataEquals look at the
 * size alone.
 */
namespace Ostrevan.Game.Tests.Schema;

public class BlobTests
{
    /// <summary>
    /// Text is preceded by its length in UTF-8 bytes, not in characters: "Zoë" has three characters
    /// but four bytes. A lone surrogate becomes the replacement character EF BF BD. A plain array
    /// range is written without a length, while a nested blob gets one.
    /// </summary>
    public static TheoryData<string, Action<Blob>> Writes => new()
    {
        { "FE FF FF FF", blob => blob.Pack(-2) },
        { "FF FF FF FF", blob => blob.Pack(uint.MaxValue) },
        { "00 00 00 00 00 01 00 00", blob => blob.Pack(1L << 40) },
        { "FF FF FF FF FF FF FF FF", blob => blob.Pack(ulong.MaxValue) },
        { "01", blob => blob.Pack(true) },
        { "00 00 C0 3F", blob => blob.Pack(1.5f) },
        { "00 00 00 00 00 00 F8 3F", blob => blob.Pack(1.5) },
        { "FF", blob => blob.Pack((sbyte)-1) },
        { "C8", blob => blob.Pack((byte)200) },
        { "00 00 00 00", blob => blob.Pack("") },
        { "04 00 00 00 5A 6F C3 AB", blob => blob.Pack("Zoë") },
        { "03 00 00 00 EF BF BD", blob => blob.Pack("\uD800") },
        { "02 03", blob => blob.Pack([1, 2, 3, 4], 1, 2) },
        { "02 00 00 00 07 08", blob => blob.Pack(new Blob([7, 8, 9], 0, 2)) },
    };

    [Theory]
    [MemberData(nameof(Writes))]
    public void WritesLittleEndian(string bytes, Action<Blob> write)
    {
        var blob = new Blob();
        write(blob);
        Assert.Equal(bytes, Hex(blob));
    }

    [Fact]
    public void ReadsBackWhatWasWritten()
    {
        // Starts with room for a single byte, so the buffer has to grow several times while values
        // are written, and each growth must keep what is there.
        var blob = new Blob(1);
        blob.Pack(-5);
        blob.Pack(uint.MaxValue);
        blob.Pack(long.MinValue);
        blob.Pack(true);
        blob.Pack(0.1f);
        blob.Pack(0.1);
        blob.Pack((sbyte)-7);
        blob.Pack((byte)250);
        blob.Pack("héros 😀");
        blob.Pack(new Blob([1, 2], 0, 2));
        blob.SetOffset(0);

        Assert.Equal(-5, blob.UnpackInt());
        Assert.Equal(uint.MaxValue, blob.UnpackUint());
        Assert.Equal(long.MinValue, blob.UnpackLong());
        Assert.True(blob.UnpackBool());
        // Compared without tolerance: 0.1 has no exact binary form, so equality holds only if the
        // bits survive unchanged.
        Assert.Equal(0.1f, blob.UnpackFloat());
        Assert.Equal(0.1, blob.UnpackDouble());
        Assert.Equal(-7, blob.UnpackSbyte());
        Assert.Equal(250, blob.UnpackByte());
        Assert.Equal("héros 😀", blob.UnpackString());
        Assert.True(blob.UnpackBlob().DataEquals(new Blob([1, 2], 0, 2)));
        // Offset and size meet only if each read took exactly the bytes of its write.
        Assert.Equal(blob.GetSize(), blob.GetOffset());
    }

    [Fact]
    public void WritingBackOverwritesAndKeepsTheSize()
    {
        var blob = Blob.Of(1, 2);
        blob.SetOffset(0);
        blob.Pack(9);
        // The int overwrites the first four bytes and moves the offset to 4; the size stays 8,
        // because the write ended inside the old data.
        Assert.Equal((4, 8), (blob.GetOffset(), blob.GetSize()));
        Assert.Equal("09 00 00 00 02 00 00 00", Hex(blob));
    }

    [Fact]
    public void DoublesItsCapacityUpToTheLimit()
    {
        var small = new Blob(4);
        small.Pack(new byte[5], 0, 5);
        // Five bytes do not fit into 4, and doubling once gives 8.
        Assert.Equal(8, small.GetBuffer().Length);

        // Doubling a capacity of 0 stays at 0, so growth from an empty array needs a case of its
        // own.
        var empty = new Blob([], 0, 0);
        empty.Pack(1);
        Assert.Equal(4, empty.GetSize());

        var full = new Blob();
        full.Pack(new byte[33554432], 0, 33554432);
        // The buffer is exactly full at 33554432, so one more byte asks for twice that, 67108864,
        // and is refused. Size and buffer stay as they were.
        var error = Assert.Throws<BlobException>(() => full.Pack((byte)1));
        Assert.Equal("Blob too big! 67108864", error.Message);
        Assert.Equal((33554432, 33554432), (full.GetSize(), full.GetBuffer().Length));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(-1)]
    [InlineData(Blob.MAX_SIZE + 1)]
    public void RefusesBadCapacities(int capacity)
    {
        // A capacity of 0 is refused here, although an empty array may be wrapped.
        var error = Assert.Throws<BlobException>(() => new Blob(capacity));
        Assert.Equal($"bad blob size {capacity}", error.Message);
    }

    [Fact]
    public void ReadingPastTheEndMovesNothing()
    {
        var blob = new Blob([1, 2, 3], 0, 3);
        // An int needs four bytes and there are three; the offset stays at 0, so the caller can
        // still read something smaller.
        Assert.Equal("no data", Assert.Throws<BlobException>(() => blob.UnpackInt()).Message);
        Assert.Equal(0, blob.GetOffset());
        Assert.Equal("bad offset", Assert.Throws<BlobException>(() => blob.SetOffset(4)).Message);
        Assert.Equal("bad offset", Assert.Throws<BlobException>(() => blob.SetOffset(-1)).Message);
    }

    [Theory]
    [InlineData(-1)]
    [InlineData(2)]
    [InlineData(int.MaxValue)]
    public void RefusesLengthsBeyondTheData(int length)
    {
        // One byte follows the announced length, so 2 is the smallest length that goes too far.
        // With int.MaxValue, adding the offset would overflow an int.
        var blob = Blob.Of(length, (byte)65);
        blob.SetOffset(0);
        Assert.Equal("no data", Assert.Throws<BlobException>(blob.UnpackString).Message);
        // Goes back to the length, so that the second read meets the same bytes as the first.
        blob.SetOffset(0);
        Assert.Equal("no data", Assert.Throws<BlobException>(blob.UnpackBlob).Message);
    }

    [Fact]
    public void ComparesContentAndNotCapacity()
    {
        var blob = new Blob(100);
        Assert.True(blob.DataEquals(new Blob(1)));
        blob.Pack(7);
        Assert.True(blob.DataEquals(Blob.Of(7)));
        Assert.False(blob.DataEquals(Blob.Of(7, 7)));
    }

    [Fact]
    public void ReadsWholeFiles()
    {
        var path = Path.GetTempFileName();
        try
        {
            File.WriteAllBytes(path, [1, 0, 0, 0]);
            // A blob made from a file starts at offset 0 and can be read at once.
            Assert.Equal(1, new Blob(path).UnpackInt());
        }
        finally
        {
            File.Delete(path);
        }
    }

    /// <summary>
    /// Takes only the first GetSize() bytes; those behind them are spare capacity and not content.
    /// </summary>
    internal static string Hex(Blob blob) =>
        string.Join(' ', blob.GetBuffer().Take(blob.GetSize()).Select(value => $"{value:X2}"));
}
