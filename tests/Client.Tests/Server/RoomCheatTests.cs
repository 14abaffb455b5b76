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
}
