/*
 * Covers small value types of the schema: Point with its eight-bit wrap-around, rounding and
 * packing, IntRange read from JSON, and the language fallback of ServerStatus.
 */
using System.Numerics;
using Newtonsoft.Json;

namespace Ostrevan.Game.Tests.Schema;

public class ValueTypeTests
{
    [Fact]
    public void PointsKeepTheLowEightBits()
    {
        // Each coordinate wraps at 256: 130 - 256 = -126 and -130 + 256 = 126. Sums do the same,
        // as 200 becomes -56.
        Assert.Equal(new Point((sbyte)-126, (sbyte)126), new Point(130, -130));
        Assert.Equal(new Point(-56, 100), new Point(100, 100) + new Point(100, 0));
        Assert.Equal(new Point(56, 0), new Point(-100, 0) - new Point(100, 0));
        Assert.Equal("(3, -1)", new Point(3, -1).ToString());
    }

    /// <summary>
    /// The constructor cuts towards zero, while Nearest rounds halves to the even number, so 2.5
    /// gives 2. Infinity and 3e9 lie beyond int and end as 0; clamping to int.MaxValue would leave
    /// -1.
    /// </summary>
    [Theory]
    [InlineData(2.9f, -2.9f, 2, -2, 3, -3)]
    [InlineData(2.5f, -2.5f, 2, -2, 2, -2)]
    [InlineData(float.PositiveInfinity, 3e9f, 0, 0, 0, 0)]
    public void VectorsAreCutOffOrRounded(float x, float y, int cutX, int cutY, int nearX, int nearY)
    {
        Assert.Equal(new Point(cutX, cutY), new Point(new Vector2(x, y)));
        Assert.Equal(new Point(nearX, nearY), Point.Nearest(new Vector2(x, y)));
    }

    [Fact]
    public void PointsTravelAsTwoBytes()
    {
        var blob = new Blob(1);
        blob.Pack(new Point(3, -1));
        // Rewinds for the read below; the size does not follow the offset.
        blob.SetOffset(0);
        Assert.Equal(12, blob.GetSize());
        Assert.Equal(new Point(3, -1), blob.UnpackObject<Point>());
    }

    [Fact]
    public void RangesAreReadFromJson()
    {
        var ranges = JsonConvert.DeserializeObject<IntRange[]>("""[{"Min": 9, "Max": 4}]""")!;
        // A Min above Max is kept as read, neither swapped nor refused.
        Assert.Equal((9, 4), (ranges[0].Min, ranges[0].Max));
    }

    [Fact]
    public void AStatusFallsBackToEnglish()
    {
        var status = new ServerStatus { Type = 3, Description = { ["fr-FR"] = "Panne" } };
        Assert.Equal(ServerStatus.Status.High, status.CurrentStatus);
        Assert.Equal("Panne", status.GetDescription("fr-FR"));
        // The language asked for comes first, then en-US, then this fixed text.
        Assert.Equal("Failed to get Localized Server Status description", status.GetDescription("de-DE"));
        status.Description["en-US"] = "Down";
        Assert.Equal("Down", status.GetDescription("de-DE"));
    }
}
