using Ostrevan.Server.Battles;
using Tabletop;
using static Ostrevan.Client.GameCheatMenu;

namespace Ostrevan.Client.Tests.Server;

/// <summary>Developers change a battle from its screen, and the server goes along. Players cannot.</summary>
public sealed class BattleCheatTests(ServerContentFixture fixture)
{
    const int Battle = 400005;

    [Fact]
    public async Task PlayersHaveNone()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var battle = Begin(game, isDeveloper: false);
        Assert.Null(battle.Controller.CheatMenu);
        Assert.DoesNotContain("Battle", CheatsMenu.CheatGroupOrder);
    }

    [Fact]
    public async Task EachTapDoesWhatItIsChosenFor()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var battle = Begin(game, isDeveloper: true);
        var cheats = battle.Controller.CheatMenu!;
        var rules = battle.Rules;
        var hero = rules.PlayerCharacter;
        var foe = rules.EnemyCharacter;
        Assert.Contains("Battle", CheatsMenu.CheatGroupOrder);

        Tap(CheatMode.LoseLife, () => cheats.OnCharacterSelected(hero));
        var wounded = hero.LifePoints.Current;
        Assert.InRange(wounded, 1, hero.LifePoints.TotalMax - 1);
        cheats.ForceMultiplier = true;
        Tap(CheatMode.GainLife, () => cheats.OnCharacterSelected(hero));
        Assert.Equal(hero.LifePoints.TotalMax, hero.LifePoints.Current);
        cheats.ForceMultiplier = false;

        Tap(CheatMode.FillMana, () => battle.Controller.OnPlayerSpellUIClicked(0));
        Assert.Equal(hero.SpellManaPools[0].TotalMax, hero.SpellManaPools[0].Current);

        cheats.CurrentStatusEffectId = "Burning";
        Tap(CheatMode.ApplyStatusEffect, () => cheats.OnCharacterSelected(foe));
        Assert.True(foe.HasStatusEffect("Burning"));
        Tap(CheatMode.RemoveStatusEffect, () => battle.Controller.UI.EnemyStatusEffects.Icons["Burning"].Button.Click());
        Assert.False(foe.HasStatusEffect("Burning"));

        cheats.CurrentGemType = (int)GemColor.Power;
        Tap(CheatMode.ChangeGem, TapGem);
        Assert.Equal(GemColor.Power, rules.PuzzleBoard.GetGem(0, 0)!.Color);
        Tap(CheatMode.ChangeBigGemLevel, TapGem);
        Assert.Equal(1, rules.PuzzleBoard.GetGem(0, 0)!.GemLevel);
        Tap(CheatMode.AddExtraMove, TapGem);
        Assert.Equal(1, rules.PuzzleBoard.ExtraMoves[hero.CharacterId]);
        Tap(CheatMode.DestroyGem, TapGem);
        Assert.Equal(0, rules.PuzzleBoard.GetGem(0, 0)!.GemLevel);

        Tap(CheatMode.LoseLife, () => cheats.OnCharacterSelected(hero));
        cheats.CurrentStatusEffectId = "Poison";
        Tap(CheatMode.ApplyStatusEffect, () => cheats.OnCharacterSelected(hero));
        cheats.KeepsHeroHealthy = true;
        battle.Step(() => !hero.HasStatusEffect("Poison") && hero.LifePoints.Current == hero.LifePoints.TotalMax, "health");

        cheats.Mode = CheatMode.Normal;
        BenchmarkUtilities.CompleteBattleByCheating(BenchmarkUtilities.TIME_OUT_TIME);
        game.Step(() => battle.Controller.IsGameOver, "victory");
        Assert.True(battle.Controller.GameVictory);
        Assert.True(game.Errors.Count == 0, string.Join('\n', game.Errors));

        void TapGem() => battle.Controller.OnGemSelected(battle.Controller.GetGem(new Point(0, 0))!);

        void Tap(CheatMode mode, Action tap)
        {
            var timesTrue = battle.TimesTrue;
            cheats.Mode = mode;
            tap();
            battle.Step(() => battle.TimesTrue > timesTrue && battle.IsOnTurn, $"{mode}");
            var onServer = game.Server!.Battles.Find(game.Client.Member!.MemberId)!.Host.Instance;
            game.Step(() => !BattleState.Of(onServer).Except(BattleState.Of(battle.Controller.GameInstance)).Any(), $"server after {mode}");
        }
    }

    BattleOnScreen Begin(PlayedGame game, bool isDeveloper)
    {
        game.Server!.MakesDevelopers = isDeveloper;
        var member = game.EnterHub();
        // Lessons would lie over the board.
        var lessons = Enumerable.Range(0, (int)Tutorials.Id.Count)
            .Select(static lesson => new ChangeBitArrayFlagAdd("CompletedTutorials", lesson));
        member.ApplyChangeSet(ChangeSet.Of(member.GetDate(), [.. lessons]));
        game.Server.Accounts.Save(member);
        var hero = SampleHeroes.Create(1, 8);
        hero.CalculateStats(addSpellSetBonuses: true);
        var battle = new BattleOnScreen(game);
        battle.ComeBackTo(DataManager<BattleData>.Get(Battle)!, level: 8, hero);
        battle.Step(() => battle.IsOnTurn);
        return battle;
    }
}
