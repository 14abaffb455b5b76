using Ostrevan.Server.Battles;
using Tabletop;

namespace Ostrevan.Client.Tests.Server;

/// <summary>Nobody waits long for the next own move.</summary>
public sealed class BattleRhythmTests(ServerContentFixture fixture)
{
    const int Dungeon = 400037, HeroLevel = 8;

    static readonly int[] battles = [400002, 400005, 400008, 400011, 400014, 400017, 400020, 400025, 400031, Dungeon];

    /// <summary>Wanted are 4 s, and 6 where enemies cast spells; the rest is for the luck of the gems.</summary>
    [Fact]
    public async Task APlayerIsSoonOnTurnAgain()
    {
        var rhythm = await PlayAsync(Dungeon, seed: 3);
        Assert.True(
            rhythm is { Turns: > 3, Usual: < 4.6f, UsualWithSpells: < 7, UsualWithNextEnemy: < 7, LongestStillness: < 0.5f }, $"{rhythm}");
    }

    [Fact(Explicit = true)]
    public async Task TellHowLongPlayersWait()
    {
        foreach (var battle in battles)
            TestContext.Current.TestOutputHelper!.WriteLine($"{battle}: {await PlayAsync(battle, seed: (uint)battle)}");
    }

    async Task<BattleRhythm> PlayAsync(int id, uint seed)
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = game.EnterHub();
        // Reading is no waiting.
        var lessons = Enumerable.Range(0, (int)Tutorials.Id.Count)
            .Select(static lesson => new ChangeBitArrayFlagAdd("CompletedTutorials", lesson));
        member.ApplyChangeSet(ChangeSet.Of(member.GetDate(), [.. lessons]));
        game.Server!.Accounts.Save(member);
        var hero = SampleHeroes.Create(1, HeroLevel);
        hero.CalculateStats(addSpellSetBonuses: true);
        var battle = new BattleOnScreen(game, seed);
        battle.ComeBackTo(DataManager<BattleData>.Get(id)!, level: HeroLevel, hero);
        var rhythm = new BattleRhythm(game, battle);
        battle.PlayToEnd();
        return rhythm;
    }
}
