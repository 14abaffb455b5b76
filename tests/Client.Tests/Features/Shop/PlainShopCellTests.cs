/*
 * Exercises shop cells, price texts and purchase menus on a shop bench, and reads the results back
 * from the controls. xUnit builds a new instance for each test case, so the constructor makes a
 * new bench and Dispose ends it. Cell tests go through Show, then give the cell its data, then
 * click, toggle or let frames pass. Menu tests push a menu onto the primary layer and wait until
 * the bench finds the expected type before acting on it.
 */
using Ostrevan.Adventure;
using Ostrevan.Client.Tests.Server;
using Tabletop;

namespace Ostrevan.Client.Tests.Features.Shop;

public sealed class PlainShopCellTests : IDisposable
{
    readonly ShopBench shop;
    readonly PurchasableItem[] goods;
    /// <summary>
    /// Filled by the cells that Show initialises: a click that asks for a purchase adds its request
    /// here, so the list tells both what was asked for and how often.
    /// </summary>
    readonly List<PurchaseConfirmationMenu.InitData> wanted = [];

    public PlainShopCellTests(ServerContentFixture fixture)
    {
        shop = new ShopBench(fixture);
        // Tests take slices and fixed places from this array, up to goods[..5], so the shard
        // category must hold five products or more; with fewer, the slice throws.
        goods = [.. ShopManager.Inst!.GetProductsByCategory(ShopMinorCategory.Shards)!];
    }

    public void Dispose() => shop.Dispose();

    /// <summary>
    /// Puts a cell on the primary layer, wakes it and binds it to the member and the wanted list.
    /// Callers give the data afterwards, so SetData meets a cell that is already awake and
    /// initialised.
    /// </summary>
    T Show<T>(T cell) where T : ShopItemCellView
    {
        ShopBench.Primary.Object.Add(cell.Object.Awaken());
        cell.Initialise(shop.Member, wanted.Add);
        return cell;
    }

    [Fact]
    public void AGroupKeepsItsCellsAndShowsThoseItNeeds()
    {
        var group = Show(new ShopItemCellViewList(() => new ShopItemCellViewProduct()));
        group.SetData(new ShopItemCellViewData(0, goods[..5]));
        // The second call needs two cells fewer than the first. The group must keep all five
        // entries and switch off the last two, which the five flags below check in order.
        group.SetData(new ShopItemCellViewData(0, goods[..3]));
        Assert.Equal([true, true, true, false, false], group.Entries.Select(entry => entry.Object.ActiveSelf));
        ((ShopItemCellViewProduct)group.Entries[2]).Layout.SelectableButton!.Click();
        // The cell was used for two sets of data before the click. Single fails if the reuse had
        // left it asking twice, and Same fails if it asked for another product.
        Assert.Same(goods[2], Assert.Single(wanted).ShopItem);
    }

    [Fact]
    public void WhatIsFreeAsksToBeLookedAtUntilItIsPicked()
    {
        var offer = Show(new ShopItemCellViewProductOffer());
        var gift = ShopManager.Inst!.GetProductsByCategory(ShopMinorCategory.FreeDaily)![0];
        var picked = new List<PurchasableItem>();
        offer.SetData(gift);
        // The callback is handed over after the gift is set and before the toggle is turned on, so
        // the one entry in picked comes from that turn.
        offer.SetToggleData(new ToggleGroup(), null, picked.Add);
        Assert.True(offer.FreeNotification.Object.ActiveSelf);
        offer.ShopProductToggle.IsOn = true;
        Assert.False(offer.FreeNotification.Object.ActiveSelf);
        Assert.Equal([gift], picked);
    }

    [Fact]
    public void WhatIsMissingStandsRightBehindThePrice()
    {
        // The price of 90,000,000 coins is meant to exceed what the member has, so that the tag
        // adds the missing part. The expected text has one space between the number and the size
        // markup, which keeps both on the same line.
        var tea = PriceTag.Write([new ChangeIntRemove("Coin", -90_000_000), new ChangeIntSet("RemainingLife", -1)], shop.Member);
        Assert.Contains("90,000,000 <size", tea, StringComparison.Ordinal);
    }

    [Fact]
    public void AFaceForgetsWhatItShowedBefore()
    {
        Label name = new(), amount = new(), price = new();
        var face = new ShopItemUILayout { TitleText = name, MainResourceAmountText = amount, PriceText = price };
        face.SetLayout(new()
        {
            TitleText = "Boots", PriceText = "8,000", MainResource = new ChangeIntAdd("Gem", 25), ShowMainResourceCount = true,
        }, shop.Member);
        Assert.Equal(("Boots", "25", "8,000"), (name.Text, amount.Text, price.Text));
        // This layout names nothing but a title. The amount of 25 and the price of 8,000 from the
        // call before must be cleared, or a reused face would show them beside the candle.
        face.SetLayout(new() { TitleText = "Candle" }, shop.Member);
        Assert.Equal(("Candle", "", ""), (name.Text, amount.Text, price.Text));
    }

    /// <summary>On the parchment of the chosen offer, and on the wood of the others.</summary>
    [Fact]
    public void APriceThatIsTooHighIsReadOnEveryGround()
    {
        var offer = Show(new ShopItemCellViewProductOffer());
        var group = new ToggleGroup();
        // With no gems and no coins left, a price in either is too high, whichever of the two the
        // product costs. This comes before SetData, so the cell first draws its price for a member
        // who cannot pay.
        shop.Member.ApplyChangeSet(ChangeSet.Of(0, new ChangeIntSet("Gem", 0), new ChangeIntSet("Coin", 0)));
        offer.SetData(goods[0]);
        offer.SetToggleData(group, null, null);
        // Going back to false at the end checks that the colour returns when the choice is taken
        // away, besides changing when it is made.
        foreach (var isChosen in (bool[])[false, true, false])
        {
            offer.ShopProductToggle.SetIsOnWithoutNotify(isChosen);
            // ColorString wraps the bar in colour markup, and the part before the bar is the
            // opening markup alone. The price text must start with it, which checks the colour
            // without knowing the price.
            var color = TextUtility.ColorString(isChosen ? PriceTag.TooDear : Palette.Bad, "|").Split('|')[0];
            Assert.StartsWith(color, offer.Object.GetComponentInChildren<ShopItemUILayout>()!.PriceText!.Text, StringComparison.Ordinal);
        }
    }

    [Fact]
    public void WhatWasSoldOutComesBackByItself()
    {
        using var clock = new LaterClock(TimeSpan.Zero);
        var member = shop.Member;
        var good = (PurchasableShopProduct)goods[0];
        var today = GameVariables.GetLastDailyReset(member.GetDate());
        // Records as many purchases as the product has in stock, dated at the last daily reset, so
        // both cells start out sold out.
        member.ApplyChangeSet(ChangeSet.Of(0, ShopProductResource.CreateResource(member, good.Id, today, good.Data.Stock)));
        var pack = Show(new ShopItemCellViewProductBundle());
        var offer = Show(new ShopItemCellViewProductOffer());
        foreach (var cell in (ShopItemCellView[])[pack, offer]) cell.SetData(good);
        Assert.Equal((false, false), (pack.ProductResources.Object.ActiveSelf, offer.ProductResources.Object.ActiveSelf));
        // The clock moves on by a day, past the next daily reset. SetData is not called again: the
        // cells have to notice the new stock themselves while the frames below run.
        clock.Lead = TimeSpan.FromDays(1);
        shop.Engine.Frame(60);
        shop.Frames(5);
        Assert.Equal((true, true), (pack.ProductResources.Object.ActiveSelf, offer.ProductResources.Object.ActiveSelf));
    }

    /// <summary>
    /// The first row has a reward that alone would give red, as the second shows, yet the Honor
    /// price makes it blue: the cost goes before the reward. A Gem price with a Food reward leads
    /// to no colour.
    /// </summary>
    [Theory]
    [InlineData("Honor", "Crown", ShopColorScheme.Blue)]
    [InlineData("Gem", "Crown", ShopColorScheme.Red)]
    [InlineData("Gem", "Food", ShopColorScheme.None)]
    public void ABundleHasTheColourOfWhatItCostsOrBrings(string cost, string reward, ShopColorScheme color) => Assert.Equal(color,
        ShopItemCellViewMetroBundle.GetColorSchemeForResource([new ChangeIntRemove(cost, -1)], [new ChangeIntAdd(reward, 1)], "bundle"));

    [Fact]
    public void APieceOfGearOnAnAdventureGoesByItsName()
    {
        // As the server foretells it.
        var stringOfNames = new ChangeObjectAdd("Item", [new ChangeIntSet("ItemId", 300059)]);
        var adventure = new AdventureRoomInfo { AdventureRecipes = { ["gear"] = new ResourceRecipe("gear", [], [stringOfNames]) } };
        // The product carries just the recipe's name. Its title comes from looking up "gear" in
        // the adventure's recipes and reading the item id from the object that the recipe adds.
        var gear = new PurchasableAdventureProduct(0, new NodeStepMerchant.Product { RecipeId = "gear", Stock = 1 }, 0, adventure);
        Assert.Equal("String of Names", gear.GetTitleText(out _).Localize());
    }

    [Theory]
    [InlineData(false, PurchaseConfirmationBaseMenu.Style.SingleItem)]
    [InlineData(true, PurchaseConfirmationBaseMenu.Style.Bundle)]
    public void HelpOnAnAdventureTellsWhoOffersItAndWhetherThereIsMore(bool hasMore, PurchaseConfirmationBaseMenu.Style style)
    {
        // The price of 80 gems is a change too, but does not count as something more: this recipe
        // brings one reward, 5 food. Five coins added to it make two rewards, and the confirmation
        // then takes the bundle style.
        ResourceChange[] soup = [new ChangeIntRemove("Gem", -80), new ChangeIntAdd("Food", 5)];
        var adventure = new AdventureRoomInfo
        {
            AdventureRecipes = { ["soup"] = new ResourceRecipe("soup", [], hasMore ? [.. soup, new ChangeIntAdd("Coin", 5)] : soup) },
        };
        var cell = ShopItemCells.CreateBooster();
        var asked = new List<PurchaseConfirmationBaseMenu.InitData>();
        ShopBench.Primary.Object.Add(cell.Object.Awaken());
        cell.Initialise(shop.Member, asked.Add, shopFrontDisplay: false);
        cell.SetData(new PurchasableAdventureProduct(
            0, new NodeStepMerchant.Product { RecipeId = "soup", Stock = 1, DisplayCharacterFileBase = "Farmer" }, 0, adventure));
        cell.SelectableButton!.Click();
        // The text about more follows the number of rewards, while the reward group stays hidden
        // in both cases.
        Assert.Equal((hasMore, false), (cell.AndMoreText.ActiveSelf, cell.RewardItemGroup.ActiveSelf));
        // The address is built from the merchant's DisplayCharacterFileBase, here "Farmer" behind
        // the prefix "CP/".
        Assert.True(cell.CharacterDisplayImage.IsSetAddress("CP/Farmer"));
        Assert.Equal(style, Assert.Single(asked).MenuStyle);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void APageTellsItsConfirmationOnceWhatThePlayerDecides(bool buys)
    {
        // A list instead of a single flag, so that a decision told twice fails the test as surely
        // as a wrong one.
        var decisions = new List<bool>();
        ShopBench.Primary.BeginPushChildMenu(AssetAddressConstants.Menu_ConsoleProduct, new PurchaseConfirmationBaseMenu.InitData(
            goods[0], new ShopItemUILayout.Config(goods[0], shop.Member)));
        var page = shop.Await<ConsoleProductMenu>();
        page.SetPurchaseDecisionDelegate(decisions.Add);
        if (buys) page.OnPurchase();
        else page.SendBackButtonEvent();
        // Waits until the page has given way to the shop before counting, so that a second call
        // made while the page closes is caught as well.
        shop.Await<ShopMenu>();
        Assert.Equal([buys], decisions);
    }

    /// <summary>As when its event ends.</summary>
    [Fact]
    public void AnOfferMayCloseWhileThePlayerReadsThePrice()
    {
        var offer = new PurchaseConfirmationBaseMenu.InitData(goods[0], new ShopItemUILayout.Config(goods[0], shop.Member));
        ShopBench.Primary.BeginPushChildMenu(PurchaseConfirmationBaseMenu.GetAssetAddress(offer), offer);
        var menu = shop.Await<PurchaseConfirmationBaseMenu>();
        menu.CloseMenu();
        shop.Await<ShopMenu>();
        // The reference to the menu outlives its place on the layer. A purchase asked for after
        // closing must not begin, or the menu would be left in the middle of a purchase with
        // nobody looking at it.
        menu.MakePurchase();
        Assert.False(menu.IsCurrentlyPurchasing);
    }

    /// <summary>Whatever it says, the player is not kept.</summary>
    [Theory]
    [InlineData("The till is stuck.", "The till is stuck.")]
    [InlineData("", "[ERROR_SHOP_STORE_CLOSED]")]
    public void AStoreBehindTheServerTellsWhyItDoesNotSell(string answer, string told)
    {
        var offer = new PurchaseConfirmationBaseMenu.InitData(goods[0], new ShopItemUILayout.Config(goods[0], shop.Member));
        ShopBench.Primary.BeginPushChildMenu(PurchaseConfirmationBaseMenu.GetAssetAddress(offer), offer);
        var menu = shop.Await<PurchaseConfirmationBaseMenu>();
        menu.MakePurchase();
        // The refusal is handed over directly, after MakePurchase has begun the purchase that it
        // answers. The frames that follow give the menu time to close and the dialog time to open.
        menu.TakeStoreRefusal(answer);
        shop.Frames(60);
        var dialog = Assert.IsType<MessageDialog>(MenuSystem.Get(MenuSystem.LayerType.Overlay)!.CurrentMenu);
        Assert.Equal(told.Localize(), dialog.Message.Text);
        // The message lies on the overlay layer, so the primary layer must already be back at the
        // shop beneath it.
        Assert.IsType<ShopMenu>(ShopBench.Primary.CurrentMenu);
    }
}
