namespace Ostrevan.Game.Tests.Accounts;

public class OfferTests
{
    static ResourceChange Create(Member member, ResourceChange[]? bonus, string[]? platforms, int displays = 3) =>
        OfferResource.Create(
            member, "guid-1", [new ChangeIntAdd("Gem", 5), new ChangeIntAdd("Coin", 6)], bonus, displays, 60, 1, 9, 2,
            0, 500, 0, 0, 1000, 2000, "Back", "Hero", "OFFER", platforms);

    [Fact]
    public void AProductHasOneOffer()
    {
        Member member = new TestAccount { new TestResource("Offer", 5) { { "ProductGuid", "guid-0" } } };
        member.Apply(Create(member, null, []));
        member.Apply(Create(member, null, null, displays: 8));
        Assert.Equal(["guid-0", "guid-1"], member.Offers.Select(offer => offer.ProductGuid));
        Assert.Equal((8, 8, 500, "", ""), (
            member.Offers[1].DisplaysRemaining, member.Offers[1].TotalDisplays, member.Offers[1].Value,
            member.Offers[1].BonusResourceChanges, member.Offers[1].RestrictedPlatformsString));
    }

    [Theory]
    [InlineData(999, false)]
    [InlineData(1000, true)]
    [InlineData(1999, true)]
    [InlineData(2000, false)]
    public void AnOfferEndsBeforeItsEndDate(long date, bool isActive)
    {
        Member member = new TestAccount();
        member.Apply(Create(member, null, null));
        Assert.Equal(isActive, member.Offers[0].IsActive(date));
    }

    [Fact]
    public void ABonusFollowsTheContents()
    {
        Member member = new TestAccount();
        member.Apply(Create(member, [new ChangeIntAdd("Food", 7)], null));
        var offer = member.Offers[0];
        var parser = new RecipeParser();
        static IEnumerable<int> Amounts(ResourceChange[]? changes) =>
            changes!.Select(change => ((ChangeIntAdd)change).Value);

        Assert.Equal([5, 6], Amounts(offer.GetResourceChanges(parser, false)));
        Assert.Equal([5, 6, 7], Amounts(offer.GetResourceChanges(parser, true)));
        Assert.Equal([7], Amounts(offer.GetBonusResourceChanges(null)));

        member.Apply(new ChangeNavigate("Offer", new ChangeStringSet("BonusResourceChanges", "")));
        Assert.Equal([5, 6], Amounts(offer.GetResourceChanges(null, true)));
        Assert.Null(offer.GetBonusResourceChanges(parser));
    }

    [Theory]
    [InlineData(null, "ANDROID", true)]
    [InlineData("PS4 SWITCH", "SWITCH", true)]
    [InlineData("PS4 SWITCH", "Switch", false)]
    [InlineData("PS4 SWITCH", "ANDROID", false)]
    public void AnOfferMayBeForSomePlatforms(string? platforms, string platform, bool isAvailable)
    {
        Member member = new TestAccount();
        member.Apply(Create(member, null, platforms?.Split(' ')));
        Assert.Equal(isAvailable, member.Offers[0].IsAvailableOnPlatform(platform));
    }
}
