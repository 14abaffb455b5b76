namespace Ostrevan.Client.Tests.Server;

public sealed class ChestTests(ServerContentFixture fixture)
{
    [Fact]
    public async Task AChestIsOpenedFromTheListOfRewards()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var account = game.Server!.Sessions.Single(session => session.Member != null).Member!;
        var chest = ChestResource.Create(0, 2, 5, "genericchest", 0);
        account.ApplyChangeSet(ChangeSet.Of(0, chest, new ChangeIntAdd("ChestKey2", 1)), game.Server.Random, game.Server.Accounts.IdsOf(account));
        game.Server.Accounts.Save(account);
        game.RestartClient();
        game.EnterHub();
        game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary);

        MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Primary, "RewardList/PF_Menu_RewardsDisplay", new RewardListMenu.InitData([chest]));
        var list = game.WaitForMenu<RewardListMenu>(MenuSystem.LayerType.Primary);
        game.Step(() => list.ChestActionCanvas.ActiveInHierarchy, "ways to open it");
        list.OpenChestKeyButton.Button!.Clicked!();
        game.Step(() => MenuSystem.Get(MenuSystem.LayerType.Primary)!.CurrentMenu is RewardListMenu { InputBlocked: false } contents && contents != list, "contents");

        var shown = (RewardListMenu)MenuSystem.Get(MenuSystem.LayerType.Primary)!.CurrentMenu!;
        var member = game.Client.Member!;
        Assert.Null(member.GetChest(chest.ResourceId));
        Assert.Equal(0, member.GetNumKeys(2));
        Assert.NotEmpty(shown.PendingRewards);
        Assert.All(shown.PendingRewards.OfType<ChangeObjectAdd>().Where(reward => reward.IsCollectable()), reward => Assert.True(member.TryGetCollectable(reward.ResourceId, out _)));

        game.Step(() =>
        {
            (MenuSystem.Get(MenuSystem.LayerType.Primary)!.CurrentMenu as RewardListMenu)?.SendBackButtonEvent();
            return MenuSystem.Get(MenuSystem.LayerType.Primary)!.CurrentMenu is AnchorBase { InputBlocked: false };
        }, "hub");
        Assert.Empty(game.Errors);
    }
}
