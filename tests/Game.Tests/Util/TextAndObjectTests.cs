namespace Ostrevan.Game.Tests.Util;

public class TextAndObjectTests
{
    [Theory]
    [InlineData(1994, "MCMXCIV")]
    [InlineData(3999, "MMMCMXCIX")]
    [InlineData(0, "")]
    [InlineData(4000, "Value must be between 1 and 3999")]
    [InlineData(-1, "Value must be between 1 and 3999")]
    public void NumeralsAreRoman(int value, string expected) => Assert.Equal(expected, value.ToRoman());

    [Theory]
    [InlineData(1, 1)]
    [InlineData(2, 3)]
    [InlineData(4, -1)]
    [InlineData(0, -1)]
    public void OccurrencesAreCountedFromOne(int n, int expected) =>
        Assert.Equal(expected, "banana".NthIndexOf('a', n));

    [Fact]
    public void TheByteOrderMarkIsCutOffUnlessItIsAll()
    {
        byte[] markOnly = [0xEF, 0xBB, 0xBF];
        Assert.Equal([0x41], new byte[] { 0xEF, 0xBB, 0xBF, 0x41 }.StripByteOrderMark());
        Assert.Same(markOnly, markOnly.StripByteOrderMark());
        Assert.Null(((byte[]?)null).StripByteOrderMark());
    }

    [Fact]
    public void AllBitsOfAFlagCount()
    {
        Assert.True(5.HasFlag(4));
        Assert.True(5.HasFlag(0));
        Assert.False(5.HasFlag(6));
    }

    [Fact]
    public void DatesAreCutToWholeUnits()
    {
        var date = new DateTime(1970, 1, 1, 0, 0, 1, 999, DateTimeKind.Utc);
        Assert.Equal(1, date.ToUnixTime());
        Assert.Equal(0, date.AddSeconds(-2).ToUnixTime());
        Assert.Equal(62135596801999, date.Milliseconds());
    }

    class Record
    {
        public static int Shared = 1;
        public int[] Numbers = [];
        public int Property { get; set; }
    }

    [Fact]
    public void ClonesShareWhatFieldsReferTo()
    {
        var record = new Record { Numbers = [1, 2], Property = 5 };
        var clone = HelperExtensions.Clone(record);
        Assert.Same(record.Numbers, clone.Numbers);
        Assert.Equal(0, clone.Property);
    }
}
