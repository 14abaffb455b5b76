using static Ostrevan.Client.UserPreferences;

namespace Ostrevan.Client.Tests.Server;

/// <summary>The road from the title screen to the home hub, and what can go wrong on it.</summary>
public sealed class GameFlowTests(ServerContentFixture fixture)
{
    [Fact]
    public async Task PlayersComeBackToTheirAccount()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var first = game.EnterHub().MemberId;
        Assert.Equal(first, Connection.LocalServerLoginMemberId);

        game.RestartClient();
        Assert.Equal(first, game.EnterHub().MemberId);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task AnAccountThatCannotBeReadIsNotGivenUp()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var (id, token) = (Connection.LocalServerLoginMemberId, Connection.LocalServerLoginToken);
        File.WriteAllBytes(game.AccountFile(id), [1]);

        game.RestartClient();
        game.CloseTitle();
        game.WaitForMenu<MessageDialog>(MenuSystem.LayerType.Overlay);
        Assert.Equal((id, token), (Connection.LocalServerLoginMemberId, Connection.LocalServerLoginToken));
    }

    [Fact]
    public async Task AnAccountThatIsGoneMakesRoomForANewOne()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var id = game.EnterHub().MemberId;
        File.Delete(game.AccountFile(id));

        game.RestartClient();
        Assert.NotEqual(id, game.EnterHub().MemberId);
    }
}
