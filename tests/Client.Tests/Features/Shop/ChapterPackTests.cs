/*
 * Opens the purchase window of a chapter pack in a shop bench and checks its panels, its choices
 * and its place on the screen. Open builds a product from the contents a test passes in, pushes
 * the menu and waits for it. The tests then press buttons and let frames pass, since menus and
 * lists fill over several frames.
 */
using Tabletop;
using static Ostrevan.Client.PurchaseConfirmationBaseMenu;

namespace Ostrevan.Client.Tests.Features.Shop;

public sealed class ChapterPackTests(ServerContentFixture fixture) : IDisposable
{
    readonly ShopBench shop = new(fixture);

    public void Dispose() => shop.Dispose();

    /// <summary>
    /// The recipe has no costs, and its contents are the ones given; the product data is borrowed
    /// from the first product among the shards.
    /// </summary>
    PurchaseConfirmationChapterPackInterstitialMenu Open(params ResourceChange[] contents)
    {
        ShopBench.Primary.BeginPushChildMenu(GetAssetAddress(Style.ChapterPackInterstitial), new InitData
        {
            MenuStyle = Style.ChapterPackInterstitial, ShopItem = new PurchasableShopProduct
            {
                Data = ShopProductDataManager.GetByCategory(ShopMinorCategory.Shards)![0],
                Recipe = new ResourceRecipe("pack", [], contents),
            },
        });
        return shop.Await<PurchaseConfirmationChapterPackInterstitialMenu>();
    }

    /// <summary>What can only be one thing need not be chosen.</summary>
    [Theory]
    [InlineData(false, ElementType.Fire)]
    [InlineData(true, ElementType.Fire, ElementType.Ice)]
    public void APackIsSoldWhenNothingInItIsOpen(bool isOpen, params ElementType[] elements)
    {
        // Gear type and set are fixed, so the elements decide: with Fire alone nothing is open,
        // with Fire and Ice the player has to choose.
        var menu = Open(new ChangeIntAdd("Coin", 5), new ChangeIntAdd("VipExperience", 9), new ChangeItemObjectAddWithChoice(
            18, (int)RarityType.Rare, 3, allowNonCraftables: false, canChooseGearType: false, [GearType.Boots], canChooseElement: true,
            elements, canChooseGearSet: false, ["Royal"]));
        // Three contents fill two of the five panels, because VIP experience gets none.
        Assert.Equal([true, true, false, false, false], menu.ItemPanels.Select(panel => panel.Object.ActiveSelf));
        Assert.Equal(!isOpen, menu.PurchaseButton!.IsInteractable());

        menu.ItemPanels[1].ChoiceButton.Button!.Click();
        var choices = shop.Await<ChooseItemMenu>();
        // The scroller makes its cells over some frames, so the first one is awaited, for 60
        // frames at most.
        for (var i = 0; i < 60 && choices.ElementTypeGroup.Scroller.GetCellAt(0) == null; i++) shop.Frames(1);
        ((ChooseCraftingAttributeToggle)choices.ElementTypeGroup.Scroller.GetCellAt(0)!).Toggle.OnSubmit();
        shop.Frames(30);
        choices.ConfirmSelectionButton.OnSubmit();
        shop.Await<PurchaseConfirmationChapterPackInterstitialMenu>();
        Assert.True(menu.PurchaseButton.IsInteractable());
        Assert.Equal(ElementType.Fire.Localize(), menu.ItemPanels[1].ChoiceButton.Label!.Text);
    }

    [Fact]
    public void AllGoodsOfABundleStandInAnUprightWindow()
    {
        // The window is turned only after the menu has opened, so the panels must be laid out
        // anew.
        var menu = Open([.. new[] { "Coin", "Gem", "Crown", "Food" }.Select(name => new ChangeIntAdd(name, 50))]);
        shop.Engine.Screen.Resize(1080, 1920);
        shop.Frames(2);
        var pictures = menu.ItemPanels.SelectMany(panel => panel.Object.GetComponentsInChildren<Image>())
            .Where(image => image.IsActiveAndEnabled).Select(image => image.Rectangle!.GetWorldArea()).ToArray();
        // Without any picture the next check would pass and prove nothing.
        Assert.NotEmpty(pictures);
        Assert.DoesNotContain(pictures, area => area.X < 0 || area.Right > shop.Engine.Screen.Width);
    }

    /// <summary>Behind the last chapter there is no other.</summary>
    [Theory]
    [InlineData(1, "Chapter II - The Bridge Bundle")]
    [InlineData(3, "The story is told - The Seventh Bundle")]
    public void APackIsForTheChapterThatFollows(int chapter, string name) =>
        Assert.Equal(name, Tools.Samples.ChapterPack(shop.Member, chapter).ProductNameText);
}
