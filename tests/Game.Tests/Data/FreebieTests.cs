/*
 * Checks which free gift is offered next, depending on the date, the gifts already collected and
 * the conditions of the gift. Next does the work for both tests: it puts a table in place, asks
 * for a member of level 5 who was seen on Android, and removes the table again before it returns.
 */
using Ostrevan.Game.Tests.Accounts;

namespace Ostrevan.Game.Tests.Data;

[Collection(GameServicesCollection.Name)]
public class FreebieTests
{
    const long Start = 10000000;
    const long Day = 86400;

    /// <summary>The second gift is shown long before the first, but waits for it.</summary>
    const string Freebies = """
        [
          { "Id": 0, "StartDate": 10000000, "PreviewDays": 1 },
          { "Id": 1, "StartDate": 20000000, "PreviewDays": 200 }
        ]
        """;

    static int? Next(string freebies, long date, int collectedFlags = 0)
    {
        using var table = new OwnTable<FreebieData>(new FreebieDataManager(), freebies);
        // Bit 0 of the collected flags stands for gift 0 and bit 1 for gift 1, so 3 leaves nothing
        // to offer.
        return FreebieDataManager.InstType!.GetNextFreebieData(date, new TestAccount
        {
            { "HighestHeroLevel", 5 }, { "LastSeenDate_Android", 9 }, { "CollectedFreebies0", collectedFlags },
        })?.Id;
    }

    /// <summary>
    /// Gift 0 can be seen from one day before its start to 30 days after it, both ends included.
    /// Gift 1 is due from 2720000 on, 200 days before its start, yet nothing is offered just before
    /// gift 0 appears.
    /// </summary>
    [Theory]
    [InlineData(Start - Day - 1, 0, null)]
    [InlineData(Start - Day, 0, 0)]
    [InlineData(Start + 30 * Day, 0, 0)]
    [InlineData(Start + 30 * Day + 1, 0, 1)]
    [InlineData(Start, 1, 1)]
    [InlineData(Start, 3, null)]
    public void GiftsAreShownOneAfterTheOther(long date, int collectedFlags, int? id) =>
        Assert.Equal(id, Next(Freebies, date, collectedFlags));

    /// <summary>
    /// MinLevel includes the level itself, an empty platform list excludes nobody, and one matching
    /// platform is enough, whatever its case.
    /// </summary>
    [Theory]
    [InlineData("'MinLevel': 5", true)]
    [InlineData("'MinLevel': 6", false)]
    [InlineData("'RequiredPlatforms': []", true)]
    [InlineData("'RequiredPlatforms': ['PS4', 'android']", true)]
    [InlineData("'RequiredPlatforms': ['PS4']", false)]
    public void SomeGiftsAreNotForAll(string condition, bool isOffered) =>
        Assert.Equal(isOffered, Next($"[{{ 'StartDate': 10000000, {condition} }}]", Start) != null);
}
