using Ostrevan.Client.Tests.Server;
using Ostrevan.Server.Samples;

namespace Ostrevan.Client.Tests.Features.Shop;

/// <summary>What is offered for a time, and what is told of it.</summary>
public sealed class ShopOfferTests(ServerContentFixture fixture)
{
    readonly Member member = SampleAccounts.CreateMember(fixture.Content);

    void Change(params ResourceChange[] changes) => member.ApplyChangeSet(ChangeSet.Of(member.GetDate(), changes));

    [Theory]
    [InlineData("VIP", 0, "[VIP_DAYS_OVER]", "")]
    [InlineData("VIP", 1, "[VIP_SUBSCRIPTION_ENDS_TODAY]", "")]
    [InlineData("VIP", 5, "[VIP_SUBSCRIPTION_ENDS_IN_N]", "")]
    [InlineData("CrownsSubscription", 0, "", "[SUBSCRIPTION_EXPIRED]")]
    [InlineData("CrownsSubscription", 1, "", "[N_DAY_REMAINING]")]
    [InlineData("CrownsSubscription", 2, "", "[N_DAYS_REMAINING]")]
    [InlineData("Nonsense", 2, null, null)]
    public void ARenewalTellsHowLongTheOldOneLasts(string offer, int days, string? confirmation, string? inList)
    {
        Change(
            new ChangeIntSet("VipDay", 0), new ChangeIntSet("VipTotalDays", days), new ChangeIntSet("CrownSubscriptionDays", days),
            new ChangeObjectAdd(
                "ShopProduct", [new ChangeStringSet("ShopOfferId", offer), new ChangeLongSet("ShopOfferEndDate", member.GetDate() + 60)]));
        var row = InterstitialOfferData.CreateShopOffer(member.GetProductByOfferId(offer)!, member);
        Assert.Equal((confirmation, inList), (row?.ConfirmationDescriptionText, row?.ListDescText));
        Assert.Equal(row != null, Array.Exists(InterstitialOfferData.FindAll(member), found => found.OfferId == offer));
    }

    [Fact]
    public void WhatHasEndedIsNotListedAndTheVaultComesLast()
    {
        var now = member.GetDate();
        Change(
            new ChangeBitArrayFlagAdd("AccountFlags", (int)AccountFlag.MerchantVaultUnlocked),
            new ChangeObjectAdd("ShopProduct", [new ChangeStringSet("ShopOfferId", "VIP"), new ChangeLongSet("ShopOfferEndDate", now)]));
        if (member.MerchantVault == null) Change(MerchantVaultProgressResource.CreateForResource("Gem", 100, 0));
        var rows = InterstitialOfferData.FindAll(member);
        Assert.DoesNotContain(rows, row => row.OfferId == "VIP");
        Assert.Equal(InterstitialOfferData.PrefabDisplayType.MerchantVault, rows[^1].DisplayType);
        Assert.All(rows.SkipLast(1), row => Assert.True(row.EndDate > now || row.EndDate < 1));
    }

    /// <summary>The list is filled again in the second in which a countdown ends.</summary>
    [Fact]
    public void APackGoesWithItsLastSecond()
    {
        var pack = ShopProductDataManager.GetByRecipeId("shop_chapter_1")!;
        Change(ShopProductResource.CreateResource(member, pack.Id!, member.GetDate(), purchaseCount: 0));
        var end = pack.GetAvailableTillDate(member, member.GetDate());
        Assert.Contains(InterstitialOfferData.FindAll(member), row => row.ShopOffer == pack);
        using var clock = new LaterClock(DateTimeOffset.FromUnixTimeSeconds(end - member.GetDateOffset()));
        Assert.DoesNotContain(InterstitialOfferData.FindAll(member), row => row.ShopOffer == pack);
    }
}
