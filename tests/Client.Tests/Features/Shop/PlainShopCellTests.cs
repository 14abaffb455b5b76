using Tabletop;

namespace Ostrevan.Client.Tests.Features.Shop;

public sealed class PlainShopCellTests : IDisposable
{
    readonly ShopBench shop;
    readonly PurchasableItem[] goods;
    readonly List<PurchaseConfirmationMenu.InitData> wanted = [];

    public PlainShopCellTests(ServerContentFixture fixture)
    {
        shop = new ShopBench(fixture);
        goods = [.. ShopManager.Inst!.GetProductsByCategory(ShopMinorCategory.Shards)!];
    }

    public void Dispose() => shop.Dispose();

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
        group.SetData(new ShopItemCellViewData(0, goods[..3]));
        Assert.Equal([true, true, true, false, false], group.Entries.Select(entry => entry.Object.ActiveSelf));
        ((ShopItemCellViewProduct)group.Entries[2]).Layout.SelectableButton!.Click();
        Assert.Same(goods[2], Assert.Single(wanted).ShopItem);
    }

    [Fact]
    public void WhatIsFreeAsksToBeLookedAtUntilItIsPicked()
    {
        var offer = Show(new ShopItemCellViewProductOffer());
        var gift = ShopManager.Inst!.GetProductsByCategory(ShopMinorCategory.FreeDaily)![0];
        var picked = new List<PurchasableItem>();
        offer.SetData(gift);
        offer.SetToggleData(new ToggleGroup(), null, picked.Add);
        Assert.True(offer.FreeNotification.Object.ActiveSelf);
        offer.ShopProductToggle.IsOn = true;
        Assert.False(offer.FreeNotification.Object.ActiveSelf);
        Assert.Equal([gift], picked);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void APageTellsItsConfirmationOnceWhatThePlayerDecides(bool buys)
    {
        var decisions = new List<bool>();
        ShopBench.Primary.BeginPushChildMenu(AssetAddressConstants.Menu_ConsoleProduct, new PurchaseConfirmationBaseMenu.InitData(
            goods[0], new ShopItemUILayout.Config(goods[0], shop.Member)));
        var page = shop.Await<ConsoleProductMenu>();
        page.SetPurchaseDecisionDelegate(decisions.Add);
        if (buys) page.OnPurchase();
        else page.SendBackButtonEvent();
        shop.Await<ShopMenu>();
        Assert.Equal([buys], decisions);
    }
}
