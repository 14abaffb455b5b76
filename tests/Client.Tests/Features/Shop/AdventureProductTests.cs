/*
 * Checks whether the products of an adventure can be bought, how many are left, what they cost and
 * when they come back. The constructor gives a sample member an active adventure and keeps it as
 * the run that the deals refer to. The tests then write purchases, life or dates into that member
 * with change sets, build a deal or product over the shared recipes and compare its answers. A
 * change has to be applied before the product is asked, because the answers depend on what the
 * member holds at that moment.
 */
using Ostrevan.Adventure;
using Ostrevan.Server.Samples;
using static Ostrevan.ShopProductData;

namespace Ostrevan.Client.Tests.Features.Shop;

/// <summary>What adventures sell, and when.</summary>
public sealed class AdventureProductTests
{
    const int Node = 4, Step = 1;
    const string Road = "%ActiveAdventure%";

    readonly Member member;
    readonly AdventureProgressResource run;

    public AdventureProductTests(ServerContentFixture fixture)
    {
        member = SampleAccounts.CreateMember(fixture.Content);
        var adventure = AdventureDataManager.Deserialize(fixture.Content.Read(AssetAddressConstants.AdventureData(1)), 1);
        member.ApplyChangeSet(
            ChangeSet.Of(member.GetDate(), AdventureProgressResource.Create(adventure, difficulty: 3, active: true)), null, new Ids());
        // Can be read only after the change set above, which puts the new adventure at the end of
        // the member's list.
        run = member.Adventures[^1];
    }

    /// <summary>
    /// Soup costs 80 gems and asks for a hero of level 1. Tea costs nothing, but is refused unless
    /// RemainingLife of the active adventure is at least 0, and drinking it sets the unset marker
    /// again. A removal carries a negative amount, hence -80.
    /// </summary>
    static readonly AdventureRoomInfo adventure = new()
    {
        AdventureRecipes =
        {
            ["soup"] = new ResourceRecipe(
                "soup", [new CheckIntGte("HighestHeroLevel", 1)], [new ChangeIntRemove("Gem", -80), new ChangeIntAdd("Food", 5)]),
            ["tea"] = new ResourceRecipe("tea", [new ChangeNavigate(Road, new CheckIntGte("RemainingLife", 0))],
                [new ChangeNavigate(Road, new ChangeIntSet("RemainingLife", AdventureData.PERSISTANT_LIFE_UNSET))]),
        },
    };

    PurchasableAdventureMerchantDeal Deal(NodeStepMerchant.Product product, int index = 0, bool previewOnly = false) =>
        new(index, product, run.ResourceId, Node, Step, adventure, previewOnly);

    /// <summary>
    /// A stock of 3 with 3 bought leaves 0, which is out of stock. A preview makes the deal
    /// unavailable but still tells the 3 that are left.
    /// </summary>
    [Theory]
    [InlineData(3, 0, 0, false, RestrictedStatus.None, 3)]
    [InlineData(3, 0, 3, false, RestrictedStatus.OutOfStock, 0)]
    [InlineData(3, 5, 3, false, RestrictedStatus.None, 3)] // nothing is noted of it
    [InlineData(3, 0, 0, true, RestrictedStatus.Unavaliable, 3)]
    public void AMerchantHasWhatWasNotBought(int stock, int index, int bought, bool previewOnly, RestrictedStatus status, int left)
    {
        // The list has a single count, which belongs to index 0, so a deal at index 5 finds none
        // and keeps its whole stock.
        member.ApplyChangeSet(
            ChangeSet.Of(0, new ChangeNavigate(run.ResourceId, AdventureNodeStepProgressResourceMerchant.Create(Node, Step, [bought]))),
            null, new Ids());
        var deal = Deal(new() { RecipeId = "soup", Stock = stock }, index, previewOnly);
        Assert.Equal((status, left), (deal.IsPurchaseRestricted(member, member.GetDate()), deal.GetAvailableStock(member)));
    }

    [Fact]
    public void WhatComesLaterOrHasNoRecipeIsNotForSaleYet()
    {
        // Both the member's date and the 0 passed in lie before AvailableTime.
        Assert.Equal(RestrictedStatus.Unavaliable,
            Deal(new() { RecipeId = "soup", Stock = 1, AvailableTime = member.GetDate() + 60 }).IsPurchaseRestricted(member, 0));
        // The recipes above have no stew, and an unknown name has to give null instead of
        // throwing.
        Assert.Null(Deal(new() { RecipeId = "stew", Stock = 1 }).GetResourceChanges());
    }

    /// <summary>Whoever has just drunk it would read that it isn't for sale.</summary>
    [Theory]
    [InlineData(AdventureData.PERSISTANT_LIFE_UNSET, false, "[ADVENTURE_UNHURT]")]
    [InlineData(100, false, null)]
    [InlineData(100, true, "[SHOP_PRODUCT_UNAVAILABLE]")]
    public void TheUnhurtReadWhyTheyGetNoTea(int life, bool previewOnly, string? reason)
    {
        member.ApplyChangeSet(ChangeSet.Of(0, new ChangeNavigate(Road, new ChangeIntSet("RemainingLife", life))));
        Assert.Equal(reason, PriceTag.TellWhyNot(Deal(new() { RecipeId = "tea", Stock = 3 }, previewOnly: previewOnly), member));
    }

    /// <summary>The map shows them unhurt, and the tea would change nothing there.</summary>
    [Theory]
    [InlineData(false, null)]
    [InlineData(true, "[ADVENTURE_UNHURT]")]
    public void WhoeverComesAfterAHurtHeroNeedsNoTea(bool isAnother, string? reason)
    {
        var road = member.AdventureEvents[0].ResourceId;
        // Both places get a life of 100, so the hero alone decides: an id that is higher by 1
        // makes the hurt hero somebody else.
        member.ApplyChangeSet(ChangeSet.Of(0, new ChangeNavigate(Road, new ChangeIntSet("RemainingLife", 100)), new ChangeNavigate(road,
            new ChangeIntSet("RemainingLife", 100),
            new ChangeLongSet("ActiveHeroId", member.GetActiveHero()!.ResourceId + isAnother.AsInt()))));
        var tea = new PurchasableAdventureProduct(0, new() { RecipeId = "tea", Stock = 2 }, road, adventure);
        Assert.Equal(reason, PriceTag.TellWhyNot(tea, member));
    }

    [Theory]
    [InlineData(20, 100)]
    [InlineData(0, 80)]
    public void ADiscountTellsThePriceBefore(int discount, int before)
    {
        // The 80 gems of the recipe are the price after the discount, so 20 percent gives 80 / 0.8
        // = 100 before it.
        Assert.Equal(discount, Deal(new() { RecipeId = "soup", Discount = discount }).GetDiscountPercent(out var price));
        Assert.Equal(before, price);
    }

    /// <summary>Whoever has bought all energy of a day is told when there is more, but not of a morning after the adventure.</summary>
    [Theory]
    [InlineData(AdventureShopCategory.Energy, 2, true)]
    [InlineData(AdventureShopCategory.Energy, 1, false)]
    [InlineData(AdventureShopCategory.PowerUps, 2, false)]
    public void EnergyComesBackEachMorning(AdventureShopCategory category, int daysLeft, bool comesBack)
    {
        const int day = 86400;
        var today = GameVariables.GetLastDailyReset(member.GetDate());
        // The next reset is at today + 86400. With two days left the adventure outlasts it and
        // that date is told; with one day left it ends at that very second, and the answer is -1.
        member.ApplyChangeSet(ChangeSet.Of(today, new ChangeLongSet("LastResetDate", today), new ChangeNavigate(
            member.AdventureEvents[0].ResourceId, new ChangeLongSet("EndDate", today + daysLeft * day))));
        var product = new NodeStepMerchant.Product { RecipeId = "soup", Stock = 1, ShopCategory = category };
        var sold = new PurchasableAdventureProduct(0, product, member.AdventureEvents[0].ResourceId, adventure);
        Assert.Equal(comesBack ? today + day : -1, sold.GetNextResetDate(member, member.GetDate()));
    }

    sealed class Ids : IResourceIds
    {
        /// <summary>
        /// Counting starts at 900,001 in each instance, so ids differ only within one instance.
        /// </summary>
        long last = 900_000;

        public long Next() => ++last;
    }
}
