using Ostrevan.Server.Battles;

namespace Ostrevan.Client.Tests.Server;

public sealed class BattleMusicTests(ServerContentFixture fixture)
{
    /// <summary>Tusk comes after another enemy, and is announced by the music from the first blow on.</summary>
    [Theory]
    [InlineData(400011, "MUS_Dragon_Play", "MUS_Battle_Play")]
    [InlineData(400006, "MUS_Battle_Play", "MUS_Dragon_Play")]
    public async Task OnlyBossesHaveTheirOwnMusic(int id, string heard, string silent)
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var battle = new BattleOnScreen(game);
        battle.ComeBackTo(DataManager<BattleData>.Get(id)!, level: 1, SampleHeroes.Create(1, 5));
        Assert.Equal((true, false), (AudioManager.IsPlaying(heard), AudioManager.IsPlaying(silent)));
    }
}
