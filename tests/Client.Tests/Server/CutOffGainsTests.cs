using Tabletop;

namespace Ostrevan.Client.Tests.Server;

/// <summary>What was bought or found is in the bag when the player is cut off. They see it when they come back, and once.</summary>
public sealed class CutOffGainsTests(ServerContentFixture fixture)
{
    [Fact]
    public Task AChest() => CutOffAsync(room =>
    {
        var chest = room.Client.Member!.Chests[0];
        room.Do_UnlockChest(chest.ResourceId, allowKeys: true, allowGems: true);
        return member => member.GetChest(chest.ResourceId) == null;
    });

    [Fact]
    public Task APurchase() => CutOffAsync(room =>
    {
        var tickets = room.Client.Member!.GetNumLootTickets(BattleData.Type.Dungeon);
        room.Do_PurchaseProduct(new ProductPurchaseData(ShopProductDataManager.GetByRecipeId("shop_tickets")!.Id!));
        return member => member.GetNumLootTickets(BattleData.Type.Dungeon) > tickets;
    });

    /// <summary>A payment may take a while, and the player opens a chest meanwhile.</summary>
    [Fact]
    public async Task APurchaseThatStillWaitedWhenAnotherListCame()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHubAsSample();
        game.WaitForHub().OnButtonGear();
        game.WaitForMenu<InventoryMenu>(MenuSystem.LayerType.Primary);
        var room = (ClientRoom)game.Client.PrimaryRoom!;
        var purchase = room.Do_PurchaseProduct(new ProductPurchaseData(ShopProductDataManager.GetByRecipeId("shop_tickets")!.Id!));
        game.Step(purchase.GetComplete, "the purchase");
        MenuSystem.BeginOpenMenu(
            MenuSystem.LayerType.Popup, AssetAddressConstants.Menu_RewardsDisplay, new RewardListData([new ChangeIntAdd("Coin", 1)]));
        Assert.False(game.WaitForMenu<RewardListMenu>(MenuSystem.LayerType.Popup).HeadingLabel.Object.ActiveSelf);
        game.Step(room.Do_GetServerTime().GetComplete, "the server, which has heard all by then");

        game.RestartClient();
        game.EnterHub();
        var list = game.WaitForMenu<RewardListMenu>(MenuSystem.LayerType.Popup);
        Assert.Contains(list.PendingRewards, gain => gain is ChangeIntAdd { ResourceType: "LootTicketDungeon" });
        Assert.Empty(game.Errors);
    }

    /// <param name="ask">Asks for it, and tells how the server's account shows that it is there.</param>
    async Task CutOffAsync(Func<ClientRoom, Predicate<Member>> ask)
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHubAsSample();
        game.WaitForHub();
        var isThere = ask((ClientRoom)game.Client.PrimaryRoom!);
        game.Step(() => isThere(game.Server!.Sessions.Single(session => session.Member != null).Member!), "the server's answer");
        var id = game.Client.Member!.MemberId;
        var gains = game.Server!.UnseenGains.Find(id);
        Assert.NotEmpty(gains);

        // The server ends with the last window.
        game.StopClient();
        await game.StopServerAsync();
        await game.StartServerAsync();
        game.StartClient();
        game.EnterHub();
        var list = game.WaitForMenu<RewardListMenu>(MenuSystem.LayerType.Popup);
        Assert.Equal("[REWARDS_UNSEEN]".Localize(), list.HeadingLabel.Text);
        Assert.NotEmpty(list.PendingRewards);
        Assert.Empty(list.PendingRewards.Select(Name).Except(gains.Select(Name)));
        game.Step(() => game.Server!.UnseenGains.Find(id).Count == 0, "word that they have been seen");

        game.RestartClient();
        game.EnterHub();
        game.WaitForHub();
        Assert.Empty(ShopManager.Inst!.QueuedPurchaseResults);
        Assert.Null(MenuSystem.Get(MenuSystem.LayerType.Popup)!.CurrentMenu);
        Assert.Empty(game.Errors);

        static string Name(ResourceChange gain) => ResourceCache.HashType[gain.GetResourceHash()];
    }
}
