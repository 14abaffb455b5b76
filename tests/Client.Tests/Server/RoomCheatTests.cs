using Tabletop;

namespace Ostrevan.Client.Tests.Server;

public sealed class RoomCheatTests(ServerContentFixture fixture)
{
    [Fact]
    public async Task TheCheatsMenuReachesTheRoomThatThePlayerIsIn()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.Server!.MakesDevelopers = true;
        var coins = game.EnterHub().Coin;
        RoomCheats.InitialiseCheats();
        try
        {
            foreach (var cheat in CheatsMenu.CheatsOf(RoomCheats.CheatGroup)) cheat.CheatFunction?.Invoke();
            game.Step(() => game.Client.Member!.Coin == coins + 1000, "coins");
            game.AssertSameOnServer();
        }
        finally
        {
            CheatsMenu.RemoveCheatGroup(RoomCheats.CheatGroup);
        }
    }

    [Fact]
    public async Task TheTownShowsWhatItsCheatsDo()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.Server!.MakesDevelopers = true;
        game.EnterHub();
        game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary).OnButtonShowTavern();
        var town = (TavernTabPanelFollowers)game.WaitForMenu<TavernMenu>(MenuSystem.LayerType.Primary).ActivePanel!;
        var dragon = town.GetTavernFollowerDisplay("Dragon")!;
        Assert.True(dragon.LockedIcon.ActiveSelf);

        var unlock = (CheatDataList)CheatsMenu.CheatsOf(TavernMenuCheats.Followers).Single(cheat => cheat.Name == "Unlock");
        var controls = unlock.CreateControls(_ => { }).ToArray();
        var name = LocalizationCodesUtility.CitadelFollowerName("Dragon").Localize();
        controls[0].GetComponent<Dropdown>()!.Value =
            unlock.Options.Index().Single(option => option.Item.StartsWith(name, StringComparison.Ordinal)).Index;
        controls[1].GetComponent<Button>()!.Clicked!();
        game.Step(() => !dragon.LockedIcon.ActiveSelf, "dragon");
        Assert.Equal(["Dragon"], game.Client.Member!.FollowerRetinue.Select(follower => follower.Type).Intersect(["Dragon", "Bard"]));
        game.AssertSameOnServer();
    }
}
