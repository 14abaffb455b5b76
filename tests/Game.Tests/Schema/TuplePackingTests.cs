/*
 * Packs tuples and a record into a Blob and compares the bytes with those of the same values
 * packed one by one, then reads them back. Reads go through Reopen, which lays a second Blob over
 * the written buffer, bounded by the written size. The second test covers data that ends before
 * the wanted type does.
 */
namespace Ostrevan.Game.Tests.Schema;

public class TuplePackingTests
{
    readonly record struct Plain(int Id, (string Name, bool IsNew) Rest) : IPlainValues;

    /// <summary>Longer tuples are nested ones.</summary>
    [Fact]
    public void ValuesTravelAsIfEachHadBeenPackedAlone()
    {
        // Nine elements are held as seven plus a nested tuple with 8 and "nine", and that nesting
        // must leave no trace in the bytes.
        var long9 = (1, 2L, true, "four", 5f, DayOfWeek.Saturday, new[] { 7 }, 8, "nine");
        Assert.True(Blob.Of(1, 2L, true, "four", 5f, DayOfWeek.Saturday, new[] { 7 }, 8, "nine").DataEquals(Blob.Of(long9)));
        Assert.True(Blob.Of(3, "a", true).DataEquals(Blob.Of(new Plain(3, ("a", true)))));
        Assert.Equal(0, Blob.Of(default(ValueTuple)).GetSize());
        Assert.Equal(new Plain(3, ("a", true)), Reopen(Blob.Of(3, "a", true)).UnpackObject<Plain>());
        var read = Reopen(Blob.Of(long9)).UnpackObject<(int, long, bool, string, float, DayOfWeek, int[], int Eighth, string Ninth)>();
        Assert.Equal((8, "nine"), (read.Eighth, read.Ninth));
    }

    [Fact]
    public void OnlyAnOptionalValueMayBeMissing()
    {
        Assert.Equal((1, null), Reopen(Blob.Of(1)).UnpackObject<(int, Optional<string>)>());
        Assert.Equal((1, "x"), Reopen(Blob.Of((1, new Optional<string>("x")))).UnpackObject<(int, Optional<string>)>());
        // Unlike Optional, which reads as null here, a plain string fails when the data ends
        // early.
        Assert.Throws<BlobException>(() => Reopen(Blob.Of(1)).UnpackObject<(int, string)>());
        Assert.Throws<BlobException>(() => Blob.Of((1, (string)null!)));
    }

    static Blob Reopen(Blob written) => new(written.GetBuffer(), 0, written.GetSize());
}
