namespace Ostrevan.Client.Tests.Features;

public sealed class OfferReminderTests
{
    const long Hour = 3600;

    [Theory]
    [InlineData(0, 1, false, 5, true)]   // began since the player looked
    [InlineData(2, 1, false, 5, false)]
    [InlineData(0, 1, true, 5, false)]   // has shown itself
    [InlineData(1.4, 1, true, 2.5, true)] // ends soon, and was last seen before that
    [InlineData(1.6, 1, true, 2.5, false)]
    [InlineData(1.4, 1, true, 2.5, false, true)] // ends, but can still be bought
    public void NewOffersAndThoseThatEndSoonDeserveABadge(
        double seen, double start, bool wasShown, double end, bool expected, bool staysForSale = false) =>
        Assert.Equal(expected, new OfferReminder(At(start), At(end), wasShown, staysForSale).NeedsNotification(At(seen), At(2)));

    [Fact]
    public void TheBadgeIsLookedAtAgainWhenItMayChange()
    {
        OfferReminder[] offers = [new(0, 5 * Hour)];
        var now = 0L;
        var waits = new List<float>();
        while (OfferReminder.SecondsToNextUpdate(offers, now) is { } wait)
        {
            waits.Add(wait);
            now += (long)wait;
        }
        Assert.Equal([10801, 3600, 3600], waits);
    }

    static long At(double hours) => (long)(hours * Hour);
}
