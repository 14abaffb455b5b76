/*
 * Checks what purchasable items report about themselves: stock, visibility, restrictions, bonuses,
 * titles, reset dates and main rewards. Most tests build a product by hand under one shared id,
 * change a sample member through Change or Buy, and then ask the product about that member. Dates
 * are in seconds and are counted from the member's own date, so the cases do not depend on the day
 * they run.
 */
using Ostrevan.Client.Tests.Core;
using Ostrevan.Server.Accounts;
using Ostrevan.Server.Samples;
using PlatformIndependent;
using static Ostrevan.Client.PurchaseConfirmationCrownSubscriptionMenu;
using static Ostrevan.LocalizationCodesUtility;
using static Ostrevan.ShopProductData;

namespace Ostrevan.Client.Tests.Features.Shop;

/// <summary>What the shop says of the things that it sells.</summary>
public sealed class PurchasableItemTests(ServerContentFixture fixture)
{
    const string Guid = "5f0c2b1e-67b1-4a35-9a3e-0d9a4c1f2b77";
    const int Day = TimeUtility.SECONDS_IN_DAY, Spell = 200049;

    readonly Member member = SampleAccounts.CreateMember(fixture.Content);

    /// <summary>
    /// Applies the changes as one set dated at the member's present time.
    /// </summary>
    void Change(params ResourceChange[] changes) => member.ApplyChangeSet(ChangeSet.Of(member.GetDate(), changes));

    /// <summary>
    /// Records a purchase of the product with the id Guid, so it affects just the products that a
    /// test builds with that id. The date lies whole days back, which lets a test place it before a
    /// reset.
    /// </summary>
    void Buy(int count, int daysAgo = 0) =>
        Change(ShopProductResource.CreateResource(member, Guid, member.GetDate() - daysAgo * Day, count));

    /// <summary>
    /// Stock is 2 in all rows. Two bought today leave 0, but a daily product stays listed because
    /// it will return; bought a day earlier, the same two no longer count and 2 are left. With
    /// Never, the product leaves the list once its stock is used up.
    /// </summary>
    [Theory]
    [InlineData(ResetValues.Never, 0, 0, true, 2)]
    [InlineData(ResetValues.Never, 1, 0, true, 1)]
    [InlineData(ResetValues.Never, 2, 0, false, 0)]
    [InlineData(ResetValues.Always, 2, 0, true, 0)]
    [InlineData(ResetValues.Daily, 2, 0, true, 0)]
    [InlineData(ResetValues.Daily, 2, 1, true, 2)]
    public void OnlyWhatIsGoneForGoodLeavesTheList(string reset, int bought, int daysAgo, bool isListed, int left)
    {
        var product = new PurchasableShopProduct { Data = new ShopProductData { Id = Guid, Reset = reset, Stock = 2 } };
        if (bought > 0) Buy(bought, daysAgo);
        Assert.Equal((isListed, left), (product.IsVisible(member), product.GetAvailableStock(member)));
    }

    /// <summary>The story gives looks that the shop sells, too.</summary>
    [Fact]
    public void WhatWasGivenLeavesTheListAsIfItHadBeenBought()
    {
        var look = new ChangeSkinGroupAdd(ProfessionType.Assassin, 2);
        // No purchase is recorded in this test. Receiving the look sets flag 2, which breaks the
        // recipe's condition that it is not set, and that alone must hide the product although its
        // stock of 1 is untouched.
        var product = new PurchasableShopProduct
        {
            Data = new ShopProductData { Id = Guid, Reset = ResetValues.Never, Stock = 1 },
            Recipe = new ResourceRecipe("look", [new CheckBitArrayFlagNotSet("SkinsOwned_Assassin_Male", 2)], [look]),
        };
        Assert.True(product.IsVisible(member));
        Change(look);
        Assert.False(product.IsVisible(member));
    }

    /// <summary>
    /// The spell's id comes back as data when owning it is the obstacle, and -1 otherwise. In the
    /// last row the required hero level of 99 is out of the member's reach, so the spell is
    /// unavailable, not owned.
    /// </summary>
    [Theory]
    [InlineData(0, false, RestrictedStatus.None, -1)]
    [InlineData(0, true, RestrictedStatus.Owned, Spell)]
    [InlineData(99, false, RestrictedStatus.Unavaliable, -1)]
    public void WhatOneHasIsToldApartFromWhatOneCannotHave(int level, bool isOwned, RestrictedStatus expected, int what)
    {
        var spell = new ChangeObjectAdd("Spell", [new ChangeIntSet("SpellId", Spell), new ChangeIntSet("Level", 1)]);
        var recipe = new ResourceRecipe(
            "spell", [new CheckNot(new CheckCollectableOwned(Spell)), new CheckIntGte("HighestHeroLevel", level)], [spell]);
        if (isOwned) Change(spell);
        var product = new PurchasableShopProduct { Data = new ShopProductData { Id = Guid }, Recipe = recipe };
        Assert.Equal(expected, product.IsPurchaseRestricted(member, member.GetDate(), out _, out var data));
        Assert.Equal(what, data);
    }

    [Theory]
    [InlineData(ShopMinorCategory.Crowns, 0, true)]
    [InlineData(ShopMinorCategory.Crowns, 1, false)]
    [InlineData(ShopMinorCategory.Gems, 0, false)]
    public void TheFirstCrownsBringMore(ShopMinorCategory category, int bought, bool hasBonus)
    {
        var product = new PurchasableShopProduct
        {
            Data = new ShopProductData { Id = Guid, ShopTabMinor = category },
            Recipe = new ResourceRecipe("crowns", [], [new ChangeIntAdd("Crown", 50)]),
        };
        // Runs with a count of 0 as well, so a purchase record may exist and still leave the first
        // bonus open.
        Buy(bought);
        Assert.Equal((hasBonus, hasBonus),
            (product.GetBonusText(member, out _) != null, product.GetConfirmationBonusText(member, out _, out _)));
    }

    /// <summary>Each time it is another one, until they repeat.</summary>
    [Theory]
    [InlineData(0, "Lost Fares I")]
    [InlineData(9, "Lost Fares V")]
    public void WhatAnEventSellsIsCounted(int bought, string name)
    {
        using var shop = new ShopBench(fixture);
        var recipe = new ResourceRecipe("live_bridge_0", [], [new ChangeIntAdd("Coin", 200)]);
        Assert.Equal(name, new PurchasableLiveEventProduct(recipe, bought, ElementType.Poison).GetTitleText(out _));
    }

    /// <summary>Past seasons go on selling, for other money.</summary>
    [Theory]
    [InlineData(8, true)]
    [InlineData(1, false)]
    [InlineData(-1, true)]
    public void ASeasonPromisesNothingForTheTimeAfterIt(int daysLeft, bool comesBack)
    {
        var season = DataManager<SeasonData>.Get(1)!;
        var data = new ShopProductData { Id = Guid, Reset = ResetValues.Weekly, SeasonFileBase = season.FileBase };
        // Asks as if the present were daysLeft days before the season's end. Eight days leave room
        // for another weekly reset, one day does not, and a day after the end the weekly resets go
        // on. A result of zero or less means that no reset is promised.
        var next = new PurchasableShopProduct { Data = data }.GetNextResetDate(member, season.EndDate - daysLeft * Day);
        Assert.Equal(comesBack, next > 0);
    }

    /// <summary>Who waits before a stall that is sold out is not sent away for another day when this one ends.</summary>
    [Fact]
    public void TheStallsOfAKingdomWaitForItsNextDay()
    {
        var today = GameVariables.GetLastDailyReset(member.GetDate());
        var kingdom = AccountRecipes.CreateKingdom(1, "[]");
        // The kingdom's last reset lies one day behind the member's. Its next one is therefore due
        // at today's reset, a day after its own last, and not at tomorrow's, which the member's
        // date alone would give.
        kingdom.ApplyChangeSet(ChangeSet.Of(today, new ChangeLongSet("LastResetDate", today - Day)));
        var stall = new PurchasableKingdomBazaarDeal(DataManager<DailyDealData>.Inst!.AllData![0].Id, 0, isVip: false, kingdom);
        Assert.Equal(today, stall.GetNextResetDate(member, member.GetDate()));
    }

    /// <summary>Whoever presses it reads the same again before they pay.</summary>
    [Fact]
    public void TheStoreCallsDaysOfCrownsAsTheShopDoes()
    {
        using var texts = new TextBench();
        var data = DataManager<ShopProductData>.Inst!.AllData!.First(product => product!.ProductRecipe == "shop_crown_days")!;
        var recipe = SampleAccounts.CreateShop(fixture.Content).GetRecipe(data.ProductRecipe!);
        var days = new PurchasableShopProduct { Data = data, Recipe = recipe };
        // Where passes the place in the enum's value list, and that number is what
        // IsLanguageAvailable is asked about. This relies on the languages being numbered from
        // zero without gaps.
        foreach (var language in Enum.GetValues<LanguageType>().Where((_, place) => LocalizationManager.IsLanguageAvailable(place)))
        {
            // The texts are changed before either name is made, and both are made anew in each
            // round, so the comparison is between two names in the same language.
            texts.Load(language);
            Assert.Equal(new CrownSubInitData(days, member).ProductNameText,
                ShopProductConverters.ConvertShopProductToPurchasableItem(data).DisplayName);
        }
    }

    /// <summary>
    /// A price is skipped when the main reward is sought. With nothing but a price there is no type
    /// and the count is 1; with two rewards the first one, 7 coins, wins; a reward wrapped in a
    /// navigation is found inside it.
    /// </summary>
    public static TheoryData<ResourceChange[], string?, int> Contents => new()
    {
        { [new ChangeIntRemove("Gem", -5)], null, 1 },
        { [new ChangeIntRemove("Gem", -5), new ChangeIntAdd("Coin", 7), new ChangeIntAdd("Food", 3)], "Coin", 7 },
        { [new ChangeNavigate("%ActiveSeason%", new ChangeIntAdd("BankToken", 4))], "BankToken", 4 },
    };

    [Theory]
    [MemberData(nameof(Contents))]
    public void TheFirstRewardStandsForTheWhole(ResourceChange[] contents, string? type, int amount)
    {
        var item = new PurchasableItemGeneric("");
        item.SetResourceChanges(contents);
        item.GetMainRewardHashAndCount(out var hash, out var data, out var count);
        // A missing reward is told by the hash 0. The data stays -1 in all three cases, as plain
        // amounts have no further value to report.
        Assert.Equal((type == null ? 0 : ResourceCache.TypeHash[type], -1, amount), (hash, data, count));
    }

    /// <summary>As in the list of what one has got then.</summary>
    [Fact]
    public void GiftsOfSeveralDaysByTheFireAreAddedUp()
    {
        // A lookup keeps several changes of the same resource apart, where a dictionary would
        // throw. The cast also demands that the gifts are all plain additions.
        var gifts = new PurchasableVIPDailyRewards(currentVIPDay: 0, collectableDays: 12, currentVIPLevel: 0).GetResourceChanges()
            .Cast<ChangeIntAdd>().ToLookup(gift => gift.ResourceType, gift => gift.Value);
        // The list must hold one entry: 150 ore in a single change passes, while 50 three times
        // would fail. The same goes for the tickets below, where twelve days come to 25.
        Assert.Equal([3 * 50], gifts["Ore"]);
        Assert.Equal([12 * 2 + 1], gifts["LootTicketSkirmish"]);
    }
}
