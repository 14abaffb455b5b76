namespace Ostrevan.Client.Tests.Server;

/// <summary>The story is played on while things go wrong: each battle goes on where it was, and pays what its results say, once.</summary>
public sealed class BattleMishapTests(ServerContentFixture fixture)
{
    [Fact]
    public Task ConnectionsMayBeCutInBattle() => CutAsync(15);

    [Fact(Explicit = true)]
    public Task ConnectionsMayBeCutThreeHundredTimes() => CutAsync(300);

    [Fact]
    public Task WindowsMayBeClosedInBattle() => CloseWindowsAsync(3);

    [Fact(Explicit = true)]
    public Task WindowsMayBeClosedFiftyTimes() => CloseWindowsAsync(50);

    Task CutAsync(int count)
    {
        var heard = -1;
        return PlayAsync(count, framesBetween: 30, game =>
        {
            // Whoever comes back again and again and hears nothing gives up.
            if (game.Client.LastAcceptSyncId == heard) return null;
            heard = game.Client.LastAcceptSyncId;
            game.Client.HaxKillSocket();
            return false;
        });
    }

    Task CloseWindowsAsync(int count) => PlayAsync(count, framesBetween: 150, game =>
    {
        game.RestartClient();
        game.CloseTitle();
        return true;
    });

    async Task PlayAsync(int count, int framesBetween, Func<PlayedGame, bool?> happen)
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        game.Server!.Random.seed(3);
        game.FrameTime = 1 / 20f;
        var mishaps = new Mishaps(game, count, framesBetween, () => happen(game));
        mishaps.Begin();
        var player = new StoryOnScreen(game);
        player.PlayUntil(() => mishaps.Count >= count && player.IsBetweenBattles);
    }
}
