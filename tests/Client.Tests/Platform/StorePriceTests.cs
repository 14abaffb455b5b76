namespace Ostrevan.Client.Tests.Platform;

public sealed class StorePriceTests
{
    [Theory]
    [InlineData(4.99f, "USD", 498)]
    [InlineData(0.99f, "USD", 99)]
    [InlineData(480f, "JPY", 480)]
    [InlineData(480f, "jpy", 48000)]
    [InlineData(1.234f, "KWD", 1234)]
    [InlineData(1.5f, "CLF", 15000)]
    [InlineData(2.5f, null, 250)]
    public void PricesAreCountedInTheSmallestUnitOfTheirCurrency(float price, string? currency, int expected) =>
        Assert.Equal(expected, new PlatformIndependent.PurchasableItem { Price = price, CurrencyType = currency }.GetAnalyticsPrice());
}
