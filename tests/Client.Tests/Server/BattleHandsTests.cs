using Ostrevan.Client.Tests.Presentation.Input;
using Ostrevan.Server.Battles;

namespace Ostrevan.Client.Tests.Server;

/// <summary>Battles that are won without a mouse, and without a hand at all.</summary>
public sealed class BattleHandsTests(ServerContentFixture fixture)
{
    const int Dungeon = 400037;

    [Theory]
    [InlineData(InputType.Controller)]
    [InlineData(InputType.Touch)]
    public async Task OneDeviceWinsABattle(InputType device)
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var player = new DevicePlayer(game, device);
        var battle = new BattleOnScreen(game, hand: player);
        battle.ComeBackTo(DataManager<BattleData>.Get(Dungeon)!, level: 1, HeroWith(level: 20));
        player.Wake();
        battle.PlayToEnd();
        Assert.True(battle.Controller.GameVictory);
    }

    [Fact]
    public async Task TheAutomaticPlayerWinsADungeon()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var battle = new BattleOnScreen(game);
        battle.ComeBackTo(DataManager<BattleData>.Get(Dungeon)!, level: 1, HeroWith(level: 20));
        battle.Controller.ToggleEnableAutoPlay(isOn: true);
        game.Step(() => battle.Controller.IsGameOver, "the end of the battle");
        Assert.True(battle.Controller.GameVictory);
        Assert.False(battle.Controller.IsGameAIRunning);
        Assert.Empty(game.Errors);
    }

    static CharacterDataProgress HeroWith(int level)
    {
        var hero = SampleHeroes.Create(1, level);
        hero.CalculateStats(addSpellSetBonuses: true);
        return hero;
    }
}
