using PlatformIndependent;
using Tabletop;
using static PlatformIndependent.IAPManager;

namespace Ostrevan.Client.Tests.Server;

/// <summary>Buying for money, with the whole client: however the store answers, what is paid arrives once.</summary>
public sealed class TestStoreTests(ServerContentFixture fixture) : IAsyncLifetime
{
    const int Crowns = 700, FirstCrowns = 2 * Crowns;

    readonly List<IAPResult> answers = [];
    PlayedGame game = null!;

    static ShopProductData Product => ShopProductDataManager.GetByRecipeId("shop_crowns_helm")!;
    static ShopManager Shop => ShopManager.Inst!;
    Member Member => game.Client.Member!;

    public async ValueTask InitializeAsync()
    {
        game = await PlayedGame.StartAsync(fixture);
        EnterHub();
    }

    public async ValueTask DisposeAsync()
    {
        TestStore.Next = TestStore.Answer.Ask;
        await game.DisposeAsync();
    }

    void EnterHub()
    {
        game.EnterHub();
        game.Step(() => Shop.IsInitialised, "store");
        Shop.IAPFailedCallback += (_, result) => answers.Add(result);
        Shop.IAPSuccessCallback += (_, result) => answers.Add(result);
    }

    void Pay(TestStore.Answer answer)
    {
        TestStore.Next = answer;
        Shop.BeginItemPurchase(new ProductPurchaseData(Product.Id!), iAPValidated: true);
    }

    void CloseRewards() => game.WaitForMenu<RewardListMenu>(MenuSystem.LayerType.Popup).CloseMenu();

    [Theory]
    [InlineData(TestStore.Answer.Pay, IAPResult.Success, FirstCrowns)]
    [InlineData(TestStore.Answer.Twice, IAPResult.Success, FirstCrowns)]
    [InlineData(TestStore.Answer.Cancel, IAPResult.Cancelled, 0)]
    [InlineData(TestStore.Answer.Refuse, IAPResult.Failed, 0)]
    [InlineData(TestStore.Answer.Forge, IAPResult.Success, 0)]
    public void WhatTheStoreAnswersIsWhatHappens(TestStore.Answer answer, IAPResult expected, int crowns)
    {
        Pay(answer);
        game.Step(() => answers.Count == (answer == TestStore.Answer.Twice ? 2 : 1) && game.Client.GetSyncListCount() == 0, "answer");
        Assert.Equal((expected, crowns), (answers[0], Member.Crowns));
        if (crowns > 0) CloseRewards();
        Assert.Empty(Shop.QueuedPurchaseResults);
        Assert.Equal(crowns > 0 ? ["af_purchase 9.99 USD 1"] : [], CountEarnings());
        Assert.Equal(answer == TestStore.Answer.Twice ? 1 : 0, CountFailedConfirmations());
        Assert.Empty(game.Errors);
    }

    /// <summary>Without the numbers of their orders.</summary>
    IEnumerable<string> CountEarnings() => new PreferenceStore(Path.Combine(game.PlayerFolder, "services", "attribution.json")).Keys
        .Where(name => name.StartsWith("af_purchase", StringComparison.Ordinal)).Select(name => name[..name.LastIndexOf(' ')]);

    int CountFailedConfirmations()
    {
        var folder = Path.Combine(game.PlayerFolder, "services", "crashes");
        if (!Directory.Exists(folder)) return 0;
        return Directory.GetFiles(folder).Count(
            file => File.ReadAllText(file).Contains("Failed to Confirm Purchase", StringComparison.Ordinal));
    }

    /// <summary>The game has ended before it heard of the payment, or the payment takes a while.</summary>
    [Theory]
    [InlineData(TestStore.Answer.Lose)]
    [InlineData(TestStore.Answer.Delay)]
    public void WhatIsPaidArrivesAtTheNextStart(TestStore.Answer answer)
    {
        Pay(answer);
        Assert.Equal(0, Member.Crowns);
        game.RestartClient();
        using var clock = new LaterClock(TimeSpan.FromMinutes(2));
        EnterHub();
        game.Step(() => Member.Crowns == FirstCrowns, "delivery");
        CloseRewards();
        game.RestartClient();
        EnterHub();
        Assert.Equal(FirstCrowns, Member.Crowns);
    }

    /// <summary>Nobody has to come back to the hub for it, or to wait.</summary>
    [Fact]
    public void WhatIsPaidLaterArrivesWhereverThePlayerIs()
    {
        Pay(TestStore.Answer.Delay);
        game.Step(() => answers is [IAPResult.PurchaseInProgress], "answer");
        MenuSystem.BeginOpenMenu(MenuSystem.LayerType.Primary, AssetAddressConstants.Menu_Battles);
        game.WaitForMenu<BattlesMenu>(MenuSystem.LayerType.Primary);
        var waits = 0;
        StructureController.Inst!.CurrentRoomController!.OnSyncInfoStarted += () => waits++;
        using var clock = new LaterClock(TimeSpan.FromMinutes(2));
        game.Step(() => Member.Crowns == FirstCrowns, "delivery");
        Assert.Equal(0, waits);
        Assert.Empty(game.Errors);
    }

    /// <summary>They would read to look into the shop, and find nothing there.</summary>
    [Fact]
    public void WhoeverWaitsInTheShopForAPaymentUnpacksItThere()
    {
        Pay(TestStore.Answer.Delay);
        game.Step(() => answers is [IAPResult.PurchaseInProgress], "answer");
        MenuSystem.BeginOpenMenu(MenuSystem.LayerType.Primary, AssetAddressConstants.Menu_ShopItemList);
        var shelf = game.WaitForMenu<ShopItemListMenu>(MenuSystem.LayerType.Primary);
        using var clock = new LaterClock(TimeSpan.FromMinutes(2));
        CloseRewards();
        Assert.Equal((FirstCrowns, true), (Member.Crowns, shelf.IsOwnersActiveMenu()));
    }

    /// <summary>The store starts along with it.</summary>
    [Fact]
    public void WhoBeginsAnewCanStillBuy()
    {
        StructureController.RestartGame();
        EnterHub();
        game.Step(() => IAPManager.Inst!.InitialisationStatus == InitialisationStates.Success, "store");
        Pay(TestStore.Answer.Pay);
        game.Step(() => Member.Crowns == FirstCrowns, "crowns");
    }

    [Fact]
    public void ThePlayerIsToldThatNothingIsCharged()
    {
        Pay(TestStore.Answer.Ask);
        var counter = game.WaitForMenu<MessageDialog>(MenuSystem.LayerType.Overlay);
        Assert.Contains("$9.99", counter.Message.Text);
        Assert.Equal([counter.Button0, counter.Button1], counter.Object.GetComponentsInChildren<Button>());
        counter.OnButtonConfirm();
        game.Step(() => Member.Crowns == FirstCrowns, "crowns");
    }
}
