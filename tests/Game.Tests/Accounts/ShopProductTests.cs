namespace Ostrevan.Game.Tests.Accounts;

public class ShopProductTests
{
    [Fact]
    public void PurchasesAreCountedWithinAPeriod()
    {
        Member member = new TestAccount();
        void Buy(long period, int count) =>
            member.Apply(ShopProductResource.CreateResource(member, "guid-1", period, count));

        Buy(1000, 1);
        var product = Assert.Single(member.ShopProducts);
        Buy(1000, 2);
        Assert.Equal((1000, 3), (product.PurchaseDate, product.PurchaseCount));
        Buy(2000, 1);
        Assert.Equal((2000, 1), (product.PurchaseDate, product.PurchaseCount));
        Assert.Single(member.ShopProducts);
    }

    [Theory]
    [InlineData("Android", PlatformType.Android)]
    [InlineData("4", PlatformType.Android)]
    [InlineData("android", PlatformType.Count)]
    [InlineData("", PlatformType.Count)]
    public void AChoiceIsMadeOnAPlatform(string text, PlatformType platform)
    {
        Member member = new TestAccount { new TestResource("ShopProductChoice", 1) { { "Platform", text } } };
        Assert.Equal(platform, member.ShopProductChoices[0].Platform);
    }
}
